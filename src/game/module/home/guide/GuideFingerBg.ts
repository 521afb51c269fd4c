import { type DestroyOptions, type PointData, Rectangle } from 'pixi.js';
import { hasNews } from '@/common/attention';
import { isCelebrating } from '@/common/guidedScreens';
import { clock } from '@/engine/clock';
import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import type { GuideRow } from './GuideConfig';

const DARKNESS = 0.7;
/** How far a round hole reaches at scale 1. */
const RADIUS = 40;
/** How thick the ring round the hole is, and how round the corners of one are that isn't. */
const RING = 3;
const CORNER = 16;
/** How much of the dark stays while the game tells something: without any, each claimed reward would flash. */
const DUSK = 0.4;
/** How long the dark takes to give way to what the game tells, and to come back, in milliseconds. */
const FADE = 300;
/** So long the dark of a step waits for the next one, whose screen may still be opening. */
const PATIENCE = 600;

/** What the step before has left: steps share one darkness, so that the screen doesn't flash between them. */
let leaving: GuideFingerBg | undefined;

/** Covers the stage and takes all touches, but for the part that the finger points at. */
export class GuideFingerBg extends skinned(BasePart, 'GuideFingerBgSkin') {
  #open: Rectangle | undefined;
  /** How dark it is, or is about to be. */
  #darkness: number | undefined;
  /** When the dark goes, since its step has ended, and how long it waits for the next one. */
  #goesAt: number | undefined;
  #patience = 0;

  constructor(private readonly step: GuideRow) {
    super();
    this.eventMode = 'static';
    this.darkShape.alpha = (this.#isDark && leaving?.darkShape.alpha) || 0;
    if (this.#isDark) leaving?.destroy({ children: true });
    else leaving?.leave(0);
    this.every(1, () => this.#giveWay());
  }

  override containsPoint({ x, y }: PointData): boolean {
    return !this.#open?.contains(x, y);
  }

  /** Covers nothing any more; the dark stays for a moment, if another step may take it over. */
  leave(patience = this.step.nextstep ? PATIENCE : 0): void {
    // What the tap has brought about is seen from its beginning.
    if (!this.#isDark || isCelebrating()) {
      this.destroy({ children: true });
      return;
    }
    this.eventMode = 'none';
    // What comes to lie there isn't meant.
    this.#open = undefined;
    this.#draw();
    this.#patience = patience;
    this.#goesAt = clock.now() + patience;
    leaving = this;
  }

  override destroy(options?: DestroyOptions): void {
    if (leaving === this) leaving = undefined;
    removeTweens(this.darkShape);
    super.destroy(options);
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

  get #isDark(): boolean {
    return Number(this.step.shadow) === 1;
  }

  /** A reward that a step has led to is seen clearly. */
  #giveWay(): void {
    const isTold = hasNews();
    // The next step begins only after that.
    if (isTold && this.#goesAt !== undefined) this.#goesAt = clock.now() + this.#patience;
    const darkness = this.#goes ? 0 : isTold ? DUSK : 1;
    if (this.#darkness === darkness) return;
    this.#darkness = darkness;
    removeTweens(this.darkShape);
    const fade = this.tween(this.darkShape).to({ alpha: darkness }, FADE);
    if (!darkness) fade.call(() => this.destroy({ children: true }));
  }

  get #goes(): boolean {
    if (this.#goesAt === undefined) return false;
    return isCelebrating() || clock.now() >= this.#goesAt;
  }

  #draw(): void {
    const { context } = this.darkShape;
    context.clear();
    if (!this.#isDark) return;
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
