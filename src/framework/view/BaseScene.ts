import type { Container } from 'pixi.js';
import { stage } from '../../engine/Stage';
import { StageUtils } from '../StageUtils';
import { services } from '../services';
import { BaseSpriteLayer } from './layers';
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

  addLayer(layer: Container): void {
    rootOf(layer).addChild(layer);
    this.#layers.push(layer);
  }

  addLayerAt(layer: Container, position: number): void {
    rootOf(layer).addChildAt(layer, position);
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

function rootOf(layer: Container): Container {
  return layer instanceof BaseSpriteLayer ? stage : StageUtils.getInstance().getUIStage();
}
