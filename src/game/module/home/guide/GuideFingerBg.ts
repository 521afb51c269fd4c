import type { DestroyOptions, PointData, Rectangle } from 'pixi.js';
import { hasNews } from '@/common/attention';
import { isCelebrating } from '@/common/guidedScreens';
import { clock } from '@/engine/clock';
import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import type { GuideRow } from './GuideConfig';

/** How far the hole in the dark reaches at scale 1. */
export const RADIUS = 40;
/** So much around a part still counts as the part. */
const MARGIN = 6;
const DARKNESS = 0.7;
/** How thick the ring round the hole is. */
const RING = 3;
/** So many corners make a circle. */
const CORNERS = 90;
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
  /** When the dark goes, since its step has ended. */
  #goesAt: number | undefined;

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
    if (!this.#isDark) {
      this.destroy({ children: true });
      return;
    }
    this.eventMode = 'none';
    this.#goesAt = clock.now() + patience;
    leaving = this;
  }

  override destroy(options?: DestroyOptions): void {
    if (leaving === this) leaving = undefined;
    removeTweens(this.darkShape);
    super.destroy(options);
  }

  /** Opens the cover over this area of the stage. */
  follow(area: Rectangle): void {
    this.#open = area.clone().pad(MARGIN);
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
    const darkness = this.#goes ? 0 : hasNews() ? DUSK : 1;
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
    const { circlescale = 1, circleoffsetx, circleoffsety } = this.step;
    const { context } = this.darkShape;
    context.clear();
    if (!this.#isDark) return;
    context.rect(0, 0, this.width, this.height).fill({ color: 0, alpha: DARKNESS });
    if (!this.#open) return;
    const { x, y, width, height } = this.#open;
    const radius = RADIUS * toNumber(circlescale);
    const middle = {
      x: x + width / 2 + toNumber(circleoffsetx),
      y: y + height / 2 + toNumber(circleoffsety),
    };
    const hole = this.#circle(middle, radius);
    context.poly(hole).cut();
    context.poly(hole).stroke({ color: Palette.gold, width: RING });
  }

  /** A circle as far as it lies on the stage: a hole that reached over the edge would not be cut at all. */
  #circle(middle: PointData, radius: number): PointData[] {
    const inside = (at: number, size: number) => Math.min(Math.max(at, RING), size - RING);
    return Array.from({ length: CORNERS }, (_, index) => {
      const angle = (2 * Math.PI * index) / CORNERS;
      return {
        x: inside(middle.x + radius * Math.cos(angle), this.width),
        y: inside(middle.y + radius * Math.sin(angle), this.height),
      };
    });
  }
}
