import type { Container } from 'pixi.js';
import { MovieClip } from '@/engine/motion/MovieClip';
import { centreOf } from '../DisplayUtils';
import type { EffectDescriptor } from './descriptors';
import type { EffectOptions } from './EffectOptions';

/** A light around a button or cell: it stays in its middle, whatever size that takes. */
export class Highlight extends MovieClip {
  #descriptor: EffectDescriptor;
  #options: EffectOptions = {};

  constructor(descriptor: EffectDescriptor) {
    super(descriptor.mc);
    this.#descriptor = descriptor;
    this.name = descriptor.mc;
    this.includeInLayout = false;
    this.on('added', (target: Container) => void target.on('resize', this.#place, this));
    this.on('removed', (target: Container) => void target.off('resize', this.#place, this));
  }

  fit(descriptor: EffectDescriptor, options: EffectOptions): void {
    this.#descriptor = descriptor;
    this.#options = options;
    this.#place();
  }

  #place(): void {
    const target = this.parent;
    if (!target) return;
    const { width: frameWidth, height: frameHeight, innerWidth, innerHeight } = this.#descriptor;
    const { conWidth, conHeight } = this.#descriptor;
    const { scale = 1, scaleX = scale, scaleY = scale } = this.#options;
    const { width = conWidth, height = conHeight } = this.#options;
    const centre = centreOf(target);
    const { x = width ? width / 2 : centre.x, y = height ? height / 2 : centre.y } = this.#options;
    this.position.set(x, y);
    this.pivot.set(frameWidth / 2, frameHeight / 2);
    this.scale.set(
      scaleX * stretch(width || target.width, innerWidth),
      scaleY * stretch(height || target.height, innerHeight),
    );
  }
}

/** How far the inner area reaches over the target; one without a size is lit in the clip's own size. */
function stretch(size: number, inner: number | undefined): number {
  return size && inner ? size / inner : 1;
}
