/*
 * Hangs a picture, on request with a count in its middle, at a corner of its parent and keeps it
 * there. `#place` runs when the mark is added and whenever it or its parent changes size; the
 * parent is listened to only while it holds the mark.
 */
import type { Container } from 'pixi.js';
import { Palette } from '@/engine/Palette';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';

/** A mark at the top right corner of what it is added to, whatever layout that has. */
export class CornerMark extends Group {
  readonly count: Label | undefined;
  readonly #top: number;
  readonly #right: number;

  constructor(picture: string, { top = -8, right = -8, scale = 1, hasCount = false } = {}) {
    super();
    this.#top = top;
    this.#right = right;
    this.scale.set(scale);
    this.includeInLayout = false;
    this.eventMode = 'none';
    this.addChild(new Image(picture));
    if (hasCount) {
      const middle = { horizontalCenter: 0, verticalCenter: -1 };
      this.count = Object.assign(new Label(), { size: 20, bold: true, color: Palette.white, ...middle });
      this.addChild(this.count);
    }
    this.on('resize', this.#place, this);
    this.on('added', (target: Container) => {
      target.on('resize', this.#place, this);
      this.#place();
    });
    this.on('removed', (target: Container) => void target.off('resize', this.#place, this));
  }

  #place(): void {
    const target = this.parent as (Container & { anchor?: { x: number; y: number } }) | null;
    if (!target) return;
    const { x = 0, y = 0 } = target.anchor ?? {};
    // Measured from the anchor: a target 100 wide with anchor 0.5 ends at 50, so a mark 30 wide at
    // scale 1 with `right` -8 starts at 28 and juts out by 8.
    const end = target.width * (1 - x);
    this.position.set(end - this.#right - this.width * this.scale.x, this.#top - target.height * y);
  }
}
