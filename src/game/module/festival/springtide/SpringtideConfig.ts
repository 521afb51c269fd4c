import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPair } from '@/framework/helpers/rewards';
import type { LuckyGiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { ShopRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { LuckyRow } from '@/game/module/festival/shared/holiday/luckyPrizes';

/** What so many draws bring. */
interface LuckyNumRow extends Versioned {
  num: Numeric;
  reward: string;
}

export class SpringtideConfig extends BaseConfig {
  static readonly init = new Settings('springtide_init');
  static readonly sign = new Table<SignInRow>('springtide_sign');
  static readonly present = new Table<PresentRow>('springtide_present');
  static readonly luckygift = new Table<LuckyGiftRow>('springtide_luckygift');
  static readonly shop = new Table<ShopRow>('springtide_shop');
  static readonly luckyNum = new Table<LuckyNumRow>('springtide_luckynum');
  static readonly lucky = new Table<LuckyRow>('springtide_lucky');

  /** The games that a player has. */
  static get gameNum(): number {
    return this.getInitNumber('gameNum');
  }

  /** The seconds of a game. */
  static get gameTime(): number {
    return this.getInitNumber('gameTime');
  }

  /** The width of the lowest stone. */
  static get botto(): number {
    return this.#within('botto', 160, 360);
  }

  /** How far a stone drifts to either side. */
  static get offset(): number {
    return this.#within('offset', 160, 260);
  }

  /** How far off a stone still counts as exact. */
  static get safeRange(): number {
    return this.#within('safeRange', 4, 30);
  }

  static get drawItemOne(): ItemPair {
    return toPair(this.getInitValue('luckyItem1'));
  }

  static get drawItemTen(): ItemPair {
    return toPair(this.getInitValue('luckyItem2'));
  }

  static get drawGoldOne(): ItemPair {
    return toPair(this.getInitValue('luckyCost1'));
  }

  static get drawGoldTen(): ItemPair {
    return toPair(this.getInitValue('luckyCost2'));
  }

  /** The draws within which a best prize is certain. */
  static get drawMax(): number {
    return this.getInitNumber('luckyTop');
  }

  /** The first number of a setting, in points, kept to what can be played on the field. */
  static #within(key: string, least: number, most: number): number {
    return Math.min(most, Math.max(least, Math.abs(Number.parseFloat(this.getInitValue(key) ?? '')) || 0));
  }
}
