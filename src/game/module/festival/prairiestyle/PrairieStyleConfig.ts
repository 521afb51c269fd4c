import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { accMul, accSub } from '@/framework/helpers/decimals';
import { type ItemPair, type Numeric, toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import type { LotteryRow } from '@/game/module/festival/shared/holiday/holidayDraw';
import type { GiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { StoreRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { TotalRow } from '@/game/module/festival/shared/holiday/holidayTotals';

/** What a run of so many miles brings. */
export interface MileageRow extends Versioned {
  mileage: Numeric;
  reward: string;
}

interface MapRow {
  mileage: string;
  refresh: Numeric;
  num1: Numeric;
  num2: Numeric;
  num3: Numeric;
}

/** A stretch of the track: its miles, its speed in miles a second, and its groups of hurdles by kind. */
export type Stretch = [
  from: number,
  to: number,
  speed: number,
  num1: number,
  num2: number,
  num3: number,
  all: number,
];

export class PrairieStyleConfig extends BaseConfig {
  static readonly init = new Settings('solstice_init');
  static readonly login = new Table<SignInRow>('solstice_login');
  static readonly present = new Table<PresentRow>('solstice_present');
  static readonly gift = new Table<GiftRow>('solstice_gift');
  static readonly store = new Table<StoreRow>('solstice_store');
  static readonly totalreward1 = new Table<TotalRow>('solstice_totalreward1');
  static readonly lottery = new Table<LotteryRow>('solstice_lottery');
  static readonly gamereward = new Table<MileageRow>('solstice_gamereward');
  static readonly map = new Table<MapRow>('solstice_map');

  /** The games that a player has. */
  static get gameTimes(): number {
    return this.getInitNumber('gameTimes');
  }

  static get defaultHp(): number {
    return this.getInitNumber('defaultHp');
  }

  /** What a group of hurdles costs. */
  static get reduceHp(): number {
    return this.getInitNumber('reduceHp');
  }

  static get maxDistance(): number {
    return this.getInitNumber('maxDistance');
  }

  /** The mile at which the first hurdles reach the runner. */
  static get refreshDistance(): number {
    return this.getInitNumber('refreshDistance');
  }

  /** The miles between the hurdles of a group. */
  static get hurdleDistance(): number {
    return this.getInitNumber('hurdleDistance');
  }

  /** Points a mile. */
  static get mileageRatio(): number {
    const { k, v } = toPair(this.getInitValue('mileageRatio'));
    return k / v;
  }

  /** In points, as is the height. */
  static get jumpDistance(): number {
    return this.getInitNumber('jumpDistance') * this.mileageRatio;
  }

  static get jumpHeight(): number {
    return this.getInitNumber('jumpHeight') * this.mileageRatio;
  }

  /** The hurdles in a group, by its kind. */
  static get type(): Record<number, number> {
    return Object.fromEntries(toPairList(this.getInitValue('type')).map(({ k, v }) => [k, v]));
  }

  /** The least gap after a group, and the tenths of a mile by which it may be longer. */
  static get refreshRange(): ItemPair {
    const { k, v } = toPair(this.getInitValue('refreshRange'), ',');
    return { k, v: accMul(accSub(v, k), 10) };
  }

  /** The stretches from the first to the last. */
  static get mapList(): Stretch[] {
    return this.map
      .map(({ mileage, refresh, num1, num2, num3 }): Stretch => {
        const { k, v } = toPair(mileage, '-');
        const [one, two, three] = [toNumber(num1), toNumber(num2), toNumber(num3)];
        return [k, v, toNumber(refresh), one, two, three, one + two + three];
      })
      .sort(([one], [other]) => one - other);
  }
}
