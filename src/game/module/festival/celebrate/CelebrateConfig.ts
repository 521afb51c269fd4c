import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPair, toPairList } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import type { LuckyGiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { ShopRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { LuckyRow } from '@/game/module/festival/shared/holiday/luckyPrizes';

/** A reward for so many days on which `count` was recharged, or spent. */
export interface DaysRow extends Versioned {
  type: Numeric;
  day: Numeric;
  count: Numeric;
  reward: string;
}

interface RankRow extends Versioned {
  rank: string;
  /** The least points for one of its places. */
  threshold: Numeric;
  reward: string;
}

/** What holds from a score on; the score comes first. */
export type Tier = readonly number[];

/** The settings of the cart game. Times are milliseconds or ticks, speeds points a millisecond. */
export interface CartSettings {
  ticks: number;
  carSpeed: readonly Tier[];
  click: number;
  /** What a hit brings, by `CelebrateGameGroupType`. */
  targetNum: Readonly<Record<number, number>>;
  targetCount: readonly Tier[];
  targetMax: number;
  /** With the milliseconds between two rolls, and the chance of each in percent. */
  birdShow: readonly Tier[];
  birdSpeed: number;
  giftSpeed: number;
  sockTicks: number;
  sockNum: readonly number[];
  /** The item that the score counts, and the most of it in one game. */
  sockMax: ItemPair;
  /** From where down, and how far. */
  ranges: Readonly<Record<'target' | 'bird' | 'sock', ItemPair>>;
}

export class CelebrateConfig extends BaseConfig {
  static readonly init = new Settings('christmastwo_init');
  static readonly login = new Table<SignInRow>('christmastwo_sign');
  static readonly shop = new Table<ShopRow>('christmastwo_shop');
  static readonly task = new Table<PresentRow>('christmastwo_present');
  static readonly taskTotal = new Table<DaysRow>('christmastwo_presentev');
  static readonly draw = new Table<LuckyRow>('christmastwo_lucky');
  static readonly drawGift = new Table<LuckyGiftRow>('christmastwo_luckygift');
  static readonly drawRank = new Table<RankRow>('christmastwo_luckyrank');

  /** The draws within which a best prize is certain. */
  static get drawMax(): number {
    return this.getInitNumber('luckyTop');
  }

  static get gameNum(): number {
    return this.getInitNumber('gameNum');
  }

  static get game(): CartSettings {
    const cells = (key: string) => splitMuilt(this.getInitValue(key), ';', ',');
    const tiers = (key: string) => cells(key).map((row) => row.map(Number));
    const range = (key: string) => {
      const { k, v } = toPair(this.getInitValue(key));
      return { k, v: v - k };
    };
    return {
      ticks: Math.round(this.getInitNumber('gameTime') * 10),
      carSpeed: tiers('gameSpeed'),
      click: this.getInitNumber('clickTime') * 1000,
      targetNum: Object.fromEntries(cells('house').map(([type, pair]) => [type, toPair(pair).v])),
      targetCount: tiers('houseNum'),
      targetMax: this.getInitNumber('houseCount'),
      birdShow: tiers('obstacle').map(([score = 0, seconds = 0, share = 0]) => [
        score,
        seconds * 1000,
        share * 100,
      ]),
      birdSpeed: this.getInitNumber('obstacleSpeed'),
      giftSpeed: this.getInitNumber('fallSpeed'),
      sockTicks: Math.round(this.getInitNumber('skyReward') * 10),
      sockNum: toPairList(this.getInitValue('rewardNum')).map(({ v }) => v),
      sockMax: toPair(this.getInitValue('rewardMax')),
      ranges: { target: range('houseRange'), bird: range('obstacleRange'), sock: range('rewardRange') },
    };
  }

  /** What one draw, or ten, cost. */
  static drawPrice(count: number): { ticket: ItemPair; currency: ItemPair } {
    const price = (key: string) => toPair(this.getInitValue(key + (count === 1 ? 1 : 2)));
    return { ticket: price('luckyItem'), currency: price('luckyCost') };
  }
}
