import { Container, type PointData } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import { removeTweens, tween } from '@/engine/motion/tween';
import { stage } from '@/engine/Stage';
import { Image } from '@/engine/ui/Image';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { DisplayUtils } from '@/framework/DisplayUtils';
import { DBUtils } from '@/framework/effects/DBUtils';
import { LayerManager } from '@/framework/view/layers';
import { noteNews, takeAttention, tellWhenFree } from '../attention';
import { Shrink } from '../button/Shrink';
import { ItemConfig } from '../config/ItemConfig';
import { BURST } from '../display/motions';
import { ToastTipView } from '../label/ToastTipView';
import { gainsFoot } from '../newsFoot';
import { addGain, type GainEntry, type Gains, gainEntries } from './gainEntries';
import { holdings } from './holdings';

/** A steady column, a scattered burst, or a burst in two columns. */
type GainStyle = 1 | 2 | 3;

export interface GainOptions {
  showType?: GainStyle;
  /** Milliseconds between the tips of a scattered burst. */
  fDelay?: number;
  /** Whether the tips of a burst have a band behind them. */
  showBg?: boolean;
}

/** Milliseconds from one tip of the column to the next, and how far each lifts those before it. */
const PACE = 300;
const LIFT = 48;
/** A long column goes faster, so that its last tip has risen after so many milliseconds. */
const LONGEST = 3000;
/** How long a tip stays. In a faster column it makes room sooner, but for the last ones, which are the best. */
const STAY = 1050;
const LAST = 4;

/** Large enough to be read in passing, and no higher than the lift. */
const TEXT = 26;

/** Icons spring up side by side, are seen for a moment, and fly off one after another, which all takes less than a second. */
const ICON = 68;
const LIGHT = 0.5;
const SPRING = 160;
const RISE = 44;
const SEEN = 120;
const FOLLOW = 30;
const FLIGHT = 300;
/** How high a flight arches over the straight way. */
const ARCH = 90;
const ABREAST = 72;
const MOST_ABREAST = 8;

/** Gains that come so long after a tap answer it. */
const ANSWER = 3000;

/**
 * Shows what was gained: a tip for each thing rises above the middle of the screen, while its icon springs from where the
 * player has tapped for it, and flies to the bag. What a result has shown already needs no tip.
 */
export class GainTips {
  readonly #column = new Container();
  /** Icons on their way to the bag, above the column. */
  readonly #flying = new Container();
  readonly #pool: ToastTipView[] = [];
  #queue: GainEntry[] = [];
  /** What a result that closes has told of, line by line. */
  #told: ReadonlySet<string> = new Set();
  #pace = PACE;
  /** Where the column begins. */
  #foot = 0;
  #isLifting = false;
  #bagBounce: Shrink | undefined;

  constructor() {
    this.#column.eventMode = this.#flying.eventMode = 'none';
  }

  show(
    gains: Gains | null | undefined,
    { showType = 1, fDelay = 500, showBg = true }: GainOptions = {},
  ): void {
    const all = gainEntries(gains);
    const isTold = ({ str }: GainEntry) => this.#told.has(str.markup);
    const entries = all.filter((entry) => !isTold(entry));
    if (showType === 1) {
      for (const entry of entries) addGain(this.#queue, entry);
      this.#pace = Math.min(PACE, LONGEST / this.#queue.length);
      this.#next();
      const tapped = strayTaps.tappedPlace(ANSWER);
      if (tapped) tellWhenFree(() => this.#flyTogether(entries, stage.toLocal(tapped)));
    } else {
      entries.forEach((entry, index) => {
        if (showType === 2) this.#rise(entry, showBg, scattered(index), fDelay * index, 600, 750);
        else this.#rise(entry, showBg, inColumns(index), 0, 800, 800);
      });
    }
    const middle = { x: stage.width / 2, y: stage.height / 2 };
    this.#flyTogether(all.filter(isTold), middle);
  }

  /**
   * Does what follows a result. The gains that it has shown need no words again and go to the bag at once, so that
   * nothing of them lies over the next screen.
   */
  afterResult(shown: Gains | null | undefined, follow: () => void): void {
    this.#told = new Set(gainEntries(shown).map(({ str }) => str.markup));
    try {
      follow();
    } finally {
      this.#told = new Set();
    }
  }

  /** Drops the column with all that waits for it, and what flies. */
  clear(): void {
    this.#queue = [];
    this.#isLifting = false;
    removeTweens(this.#column);
    for (const tip of [...this.#column.children] as ToastTipView[]) this.#giveBack(tip);
    this.#flying.removeChildren();
  }

  /** Goes on when nothing else has the player's attention. */
  #next(): void {
    if (!this.#isLifting && this.#queue.length) tellWhenFree(() => this.#lift());
  }

  /** Puts the next tip below those that are showing. One starts at a time, however many calls arrive. */
  #lift(): void {
    const entry = this.#isLifting ? undefined : this.#queue.shift();
    if (!entry) return;
    const column = this.#column;
    LayerManager.UI_Tips.addChild(column, this.#flying);
    if (!column.children.length) {
      this.#foot = gainsFoot();
      column.position.set(stage.width / 2, this.#foot);
    }

    const tip = this.#take(entry, true);
    column.addChild(tip);
    tip.position.set(-tip.width / 2, this.#foot - tip.height - column.y);
    this.#isLifting = true;
    tween(column)
      .to({ y: column.y - LIFT }, this.#pace, this.#queue.length ? Ease.linear : Ease.quadOut)
      .call(() => {
        this.#isLifting = false;
        this.#next();
      });
    tween(tip)
      .to({ alpha: 1 }, 150, Ease.quadOut)
      .wait(this.#queue.length < LAST ? STAY : (STAY * this.#pace) / PACE)
      .to({ alpha: 0 }, 200, Ease.quadOut)
      .call(() => this.#giveBack(tip));
  }

  #rise(
    entry: GainEntry,
    hasBand: boolean,
    start: PointData,
    delay: number,
    rising: number,
    fading: number,
  ): void {
    const tip = this.#take(entry, hasBand);
    tip.position.set(start.x - tip.width / 2, start.y);
    LayerManager.UI_Tips.addChild(tip);
    // The combat power that comes with it would lie over it.
    takeAttention({ own: (free) => tip.once('removed', free) && free });
    tween(tip)
      .wait(delay)
      .set({ alpha: 1 })
      .to({ y: start.y - 120 }, rising)
      .to({ y: start.y - 175, alpha: 0 }, fading, Ease.sineOut)
      .call(() => this.#giveBack(tip));
  }

  #take({ str, itemId }: GainEntry, hasBand: boolean): ToastTipView {
    const tip = this.#pool.pop() ?? new ToastTipView();
    tip.alpha = 0;
    tip.includeInLayout = false;
    tip.setTipFontStyle({ isShow: hasBand, size: TEXT });
    tip.setTipStr(str, itemId);
    tip.once('removed', noteNews());
    return tip;
  }

  #giveBack(tip: ToastTipView): void {
    removeTweens(tip);
    tip.removeFromParent();
    this.#pool.push(tip);
  }

  /** The icons of several things, each once, spring from a place and fly to the bag. */
  #flyTogether(entries: readonly GainEntry[], from: PointData): void {
    const button = holdings.bag.button();
    const ids = [...new Set(entries.flatMap(({ itemId }) => itemId ?? []))].slice(-MOST_ABREAST);
    if (!button || !ids.length) return;
    LayerManager.UI_Tips.addChild(this.#flying);
    DBUtils.getInstance().removeEffect(this.#flying, BURST);
    DBUtils.getInstance().addUIEffect(this.#flying, BURST, { ...from, playNum: 1, scale: LIGHT });
    const aside = (ABREAST * (ids.length - 1)) / 2;
    const edge = aside + ICON / 2;
    const middle = Math.min(Math.max(from.x, edge), stage.width - edge);
    ids.forEach((itemId, index) => {
      const seen = { x: middle - aside + ABREAST * index, y: from.y - RISE };
      this.#flyToBag(itemId, button, from, seen, SEEN + FOLLOW * index);
    });
  }

  #flyToBag(itemId: number, button: Container, from: PointData, seen: PointData, wait: number): void {
    const to = DisplayUtils.getCentrePos(button);
    const icon = new Image(ItemConfig.getItemIcon(itemId));
    Object.assign(icon, { width: ICON, height: ICON, anchorX: 0.5, anchorY: 0.5, includeInLayout: false });
    this.#flying.addChild(icon);
    if (this.#bagBounce?.target !== button) this.#bagBounce = new Shrink(button);
    const bounce = this.#bagBounce;

    const flight = { done: 0 };
    const move = () => {
      const { done } = flight;
      icon.x = seen.x + (to.x - seen.x) * done;
      icon.y = seen.y + (to.y - seen.y) * done - ARCH * 4 * done * (1 - done);
    };
    tween(icon)
      .set({ ...from, scale: 0.3 })
      .to({ ...seen, scale: 1 }, SPRING, Ease.backOut);
    tween(flight, { onChange: move })
      .wait(SPRING + wait)
      .to({ done: 1 }, FLIGHT, Ease.quadIn)
      .call(() => {
        icon.destroy();
        bounce.press(1.15);
      })
      .wait(80)
      .call(() => bounce.release());
  }
}

function scattered(index: number): PointData {
  const aside = 50 + Math.random() * 100;
  return {
    x: stage.width / 2 + (index % 2 ? aside : -aside),
    y: stage.height / 2 + Math.random() * 4,
  };
}

function inColumns(index: number): PointData {
  return {
    x: stage.width / 2 + (index % 2 ? 100 : -100),
    y: stage.height / 2 + 50 * Math.floor(index / 2),
  };
}
