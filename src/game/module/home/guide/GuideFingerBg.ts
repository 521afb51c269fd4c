import { type PointData, Rectangle } from 'pixi.js';
import { Palette } from '@/engine/Palette';
import { Component, skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import type { GuideRow } from './GuideConfig';

const DARKNESS = 0.7;
/** How far a round hole reaches at scale 1. */
const RADIUS = 40;
/** How thick the ring round the hole is, and how round the corners of one are that isn't. */
const RING = 3;
const CORNER = 16;

/** Covers the stage and takes all touches, but for the part that the finger points at. */
export class GuideFingerBg extends skinned(Component, 'GuideFingerBgSkin') {
  #open: Rectangle | undefined;

  constructor(private readonly step: GuideRow) {
    super();
    this.eventMode = 'static';
  }

  override containsPoint({ x, y }: PointData): boolean {
    return !this.#open?.contains(x, y);
  }

  /** Opens the cover over this area of the stage, which takes the tap. */
  follow(area: Rectangle): void {
    this.#open = area.clone();
    this.#draw();
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    this.#draw();
  }

  #draw(): void {
    const { context } = this.darkShape;
    context.clear();
    if (Number(this.step.shadow) !== 1) return;
    context.rect(0, 0, this.width, this.height).fill({ color: 0, alpha: DARKNESS });
    if (!this.#open) return;
    const { x, y, width, height, corner } = this.#hole(this.#open);
    context.roundRect(x, y, width, height, corner).cut();
    context.roundRect(x, y, width, height, corner).stroke({ color: Palette.gold, width: RING, alignment: 0 });
  }

  /**
   * Round, as large as the step says, or else in the shape of the part. One that reached over the edge of the stage would
   * not be cut at all.
   */
  #hole(part: Rectangle) {
    const { circlescale, circleoffsetx, circleoffsety } = this.step;
    const radius = RADIUS * toNumber(circlescale);
    const hole = radius
      ? new Rectangle(
          part.x + part.width / 2 + toNumber(circleoffsetx) - radius,
          part.y + part.height / 2 + toNumber(circleoffsety) - radius,
          2 * radius,
          2 * radius,
        )
      : part.clone();
    const { x, y, width, height } = hole.fit(new Rectangle(0, 0, this.width, this.height).pad(-RING));
    return { x, y, width, height, corner: radius || CORNER };
  }
}
