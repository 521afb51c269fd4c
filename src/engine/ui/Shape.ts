import { Graphics } from 'pixi.js';
import { boxed, type Size } from './Box';

/** Freely drawn lines and areas, with PixiJS's own drawing calls; as large as what is drawn. */
export class Shape extends boxed(Graphics) {
  protected override measure(): Size {
    const { maxX, maxY } = this.context.bounds;
    return { width: Math.max(0, maxX), height: Math.max(0, maxY) };
  }
}
