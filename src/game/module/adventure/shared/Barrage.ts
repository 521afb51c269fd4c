import { Graphics } from 'pixi.js';
import { removeTweens, tween } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import type { Rich } from '@/engine/text/Rich';
import { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { BasePart } from '@/framework/view/BasePart';

/** The room that a comment needs below its top. */
const LINE = 30;

/** How a comment flies. */
export interface Flight {
  /** Milliseconds for the way across. */
  time: number;
  /** Its height in the area; one by chance unless given. */
  y?: number;
  size?: number;
  stroke?: number;
}

/**
 * An area that comments fly across, from left to right; beside it they don't show, so they fade at its end. All are gone
 * when it leaves the stage.
 */
export class Barrage extends BasePart {
  readonly #window = this.addChild(new Graphics());

  constructor() {
    super();
    this.mask = this.#window;
  }

  /** How many are flying. */
  get count(): number {
    return this.children.length - 1;
  }

  /** Whether none is flying at a height. */
  isFree(y: number): boolean {
    return this.children.every((comment) => comment === this.#window || comment.y !== y);
  }

  fly(textFlow: Rich, { time, y, size = 24, stroke = 2 }: Flight): void {
    const look = { size, stroke, color: Palette.cream, strokeColor: Palette.black, includeInLayout: false };
    const top = y ?? this.#freeHeight();
    const comment = this.addChild(Object.assign(new Label(), look, { textFlow }));
    comment.x = -comment.width;
    comment.y = top;
    const pace = time / (this.width + comment.width);
    const flight = tween(comment)
      .to({ x: this.width - comment.width }, pace * this.width)
      .to({ x: this.width, alpha: 0 }, pace * comment.width);
    flight.call(
      this.own(() => {
        removeTweens(comment);
        comment.destroy();
      }),
    );
  }

  /** A height by chance, clear of the comments that fly already if there is room left. */
  #freeHeight(): number {
    const heights = [...Array(Math.max(1, Math.ceil(this.height) - LINE)).keys()];
    const isClear = (y: number) =>
      this.children.every((comment) => comment === this.#window || Math.abs(comment.y - y) >= LINE);
    const clear = heights.filter(isClear);
    return App.MathUtils.randomArray(clear.length ? clear : heights);
  }

  protected override resized(width: number, height: number): void {
    super.resized(width, height);
    this.#window.clear().rect(0, 0, width, height).fill(0xffffff);
  }
}
