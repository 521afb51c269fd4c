import type { Rectangle } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { Component, skinned } from '@/engine/ui/Component';
import { REACH } from './GuideFinger';

const MARGIN = 12;
/** Where the box stands, seen from what the finger points at. The hand lies below, as far as it reaches. */
const SIDES: Readonly<Record<number, readonly [x: number, y: number, room: number]>> = {
  1: [0, -1, MARGIN],
  2: [0, 1, REACH],
  3: [-1, 0, MARGIN],
  4: [1, 0, MARGIN],
};
/** Longer texts begin at the left. */
const SHORT = 6;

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
    const [besideX, besideY, room] = SIDES[this.side] ?? [0, 0, 0];
    const awayX = besideX * ((width + this.width) / 2 + room);
    const awayY = besideY * ((height + this.height) / 2 + room);
    this.x = within(x + (width - this.width) / 2 + awayX, this.width, stage.width);
    this.y = within(y + (height - this.height) / 2 + awayY, this.height, stage.height);
  }
}
