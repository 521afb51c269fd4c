import type { Container } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { StageUtils } from '../StageUtils';
import { services } from '../services';
import { BaseLayer, BaseSpriteLayer } from './layers';
import { ViewManager } from './ViewManager';

/** One of the game's scenes. It puts its layers on the stage when it is entered and clears them when it is left. */
export class BaseScene {
  #layers: Container[] = [];

  onEnter(..._args: unknown[]): void {
    services.sceneEntered();
  }

  onExit(): void {
    ViewManager.getInstance().closeAll();
    this.removeAllLayer();
  }

  /** Puts a layer on top. Anything but a `BaseLayer` or `BaseSpriteLayer` is left out. */
  addLayer(layer: Container): void {
    const root = rootOf(layer);
    if (!root) return;
    root.addChild(layer);
    this.#layers.push(layer);
  }

  addLayerAt(layer: Container, position: number): void {
    const root = rootOf(layer);
    if (!root) return;
    root.addChildAt(layer, position);
    this.#layers.push(layer);
  }

  removeLayer(layer: Container): void {
    layer.parent?.removeChild(layer);
    this.#layers = this.#layers.filter((entry) => entry !== layer);
  }

  layerRemoveAllChild(layer: Container): void {
    layer.removeChildren();
  }

  /** The fixed layer keeps its bars: they show again when a later scene adds it. */
  removeAllLayer(): void {
    for (const layer of [...this.#layers].reverse()) {
      if ((layer as { name: string }).name !== 'FIXED_UI') this.layerRemoveAllChild(layer);
      this.removeLayer(layer);
    }
  }
}

function rootOf(layer: Container): Container | undefined {
  if (layer instanceof BaseSpriteLayer) return stage;
  return layer instanceof BaseLayer ? StageUtils.getInstance().getUIStage() : undefined;
}
