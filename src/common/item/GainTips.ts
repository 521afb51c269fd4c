import { Container, type PointData } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import { removeTweens, tween } from '@/engine/motion/tween';
import { stage } from '@/engine/Stage';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { ToastTipView } from '../label/ToastTipView';
import { addUp, type GainEntry, type Gains, gainEntries } from './gainEntries';

/** A steady column, a scattered burst, or a burst in two columns. */
type GainStyle = 1 | 2 | 3;

interface GainOptions {
  showType?: GainStyle;
  /** Milliseconds between the tips of a scattered burst. */
  fDelay?: number;
  /** Whether the tips of a burst have a band behind them. */
  showBg?: boolean;
}

/** Milliseconds from one tip of the column to the next, how long one stays, and how far it lifts those before it. */
const PACE = 300;
const STAY = 1050;
const LIFT = 48;
/** When more gains wait than these, those of the same thing are added up, and the column goes faster. */
const MANY = 10;

/** Large enough to be read in passing, and no higher than the lift. */
const TEXT = 26;

/**
 * Shows what was gained: at once, or at the end of the fight that is being replayed. A tip for each thing rises to the
 * middle of the stage, and further with each one that follows: a toast that answers the same tap lies above the last.
 */
export class GainTips {
  readonly #column = new Container();
  readonly #pool: ToastTipView[] = [];
  #queue: GainEntry[] = [];
  #isLifting = false;

  constructor() {
    this.#column.eventMode = 'none';
  }

  show(gains: Gains | null | undefined, options: GainOptions = {}): void {
    services.tellAfterFight(() => this.#tell(gainEntries(gains), options));
  }

  /** Drops the column with all that waits for it. */
  clear(): void {
    this.#queue = [];
    this.#isLifting = false;
    removeTweens(this.#column);
    for (const tip of [...this.#column.children] as ToastTipView[]) this.#giveBack(tip);
  }

  #tell(entries: readonly GainEntry[], { showType = 1, fDelay = 500, showBg = true }: GainOptions): void {
    if (showType === 1) {
      this.#queue.push(...entries);
      if (this.#queue.length > MANY) this.#queue = addUp(this.#queue);
      if (!this.#isLifting) this.#lift();
      return;
    }
    entries.forEach((entry, index) => {
      if (showType === 2) this.#rise(entry, showBg, scattered(index), fDelay * index, 600, 750);
      else this.#rise(entry, showBg, inColumns(index), 0, 800, 800);
    });
  }

  /** Puts the next tip below those that are showing. */
  #lift(): void {
    const haste = Math.min(1, MANY / this.#queue.length);
    const entry = this.#queue.shift();
    this.#isLifting = entry !== undefined;
    if (!entry) return;
    const column = LayerManager.UI_Tips.addChild(this.#column);
    if (!column.children.length) column.position.set(stage.width / 2, stage.height / 2);
    const tip = column.addChild(this.#take(entry, true));
    tip.position.set(-tip.width / 2, stage.height / 2 + LIFT - column.y);
    tween(column)
      .to({ y: column.y - LIFT }, PACE * haste)
      .call(() => this.#lift());
    tween(tip)
      .to({ alpha: 1 }, 150)
      .wait(STAY * haste)
      .to({ alpha: 0 }, 200)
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
    const tip = LayerManager.UI_Tips.addChild(this.#take(entry, hasBand));
    tip.position.set(start.x - tip.width / 2, start.y);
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
    return tip;
  }

  #giveBack(tip: ToastTipView): void {
    removeTweens(tip);
    tip.removeFromParent();
    this.#pool.push(tip);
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
