import type { Rectangle } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { Component, skinned } from '@/engine/ui/Component';

/** Where the box stands, seen from the finger: above, below, to the left, to the right. */
const SIDES: Readonly<Record<number, readonly [x: number, y: number]>> = {
  1: [0, -100],
  2: [0, 100],
  3: [-100, 0],
  4: [100, 0],
};
/** Longer texts begin at the left. */
const SHORT = 6;
const MARGIN = 12;

/** The nearest place at which something of this length stays on the stage. */
const within = (place: number, length: number, room: number) =>
  Math.max(MARGIN, Math.min(place, room - length - MARGIN));

/** A few words beside a finger. */
export class GuideDialogBox extends skinned(Component, 'GuideDialogBoxSkin') {
  constructor(
    private readonly side: number,
    text: string,
  ) {
    super();
    this.eventMode = 'none';
    this.textLb.text = text;
    this.textLb.textAlign = text.length > SHORT ? 'left' : 'center';
  }

  follow({ x, y, width, height }: Rectangle): void {
    const [besideX, besideY] = SIDES[this.side] ?? [0, 0];
    this.x = within(x + width / 2 + besideX - this.width / 2, this.width, stage.width);
    this.y = within(y + height / 2 + besideY - this.height / 2, this.height, stage.height);
  }
}
