import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import type { LotteryRow } from '@/game/module/festival/shared/holiday/holidayDraw';
import type { GiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { StoreRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { TotalRow } from '@/game/module/festival/shared/holiday/holidayTotals';

/** A kind of moon that the basket can catch. */
export interface MoonRow {
  id: Numeric;
  name: string;
  /** The places where it may lie, "x,y;x,y", and how many of them it takes. */
  coordinate: string;
  generate: Numeric;
  anchorx: Numeric;
  anchory: Numeric;
  width: Numeric;
  height: Numeric;
  radius: Numeric;
  effectname: string;
  picturename: string;
  /** How fast the basket rises with it, in points a second, and what it scores. */
  recoveryspeed2: Numeric;
  integral: Numeric;
}

export class MidAutumnConfig extends BaseConfig {
  static readonly init = new Settings('zhongqiu_init');
  static readonly login = new Table<SignInRow>('zhongqiu_login');
  static readonly present = new Table<PresentRow>('zhongqiu_present');
  static readonly gift = new Table<GiftRow>('zhongqiu_gift');
  static readonly store = new Table<StoreRow>('zhongqiu_store');
  static readonly totalreward1 = new Table<TotalRow>('zhongqiu_totalreward1');
  static readonly lottery = new Table<LotteryRow>('zhongqiu_lottery');
  static readonly game = new Table<MoonRow>('zhongqiu_game');

  /** The draws that a player has. */
  static get totalTimes(): number {
    return this.getInitNumber('totalTimes');
  }

  /** The games that a player has. */
  static get frequency(): number {
    return this.getInitNumber('frequency');
  }

  /** The seconds of a game. */
  static get gameTime(): number {
    return this.getInitNumber('gameTime');
  }

  /** Degrees a millisecond. */
  static get swingSpeed(): number {
    return this.getInitNumber('swingSpeed') / 1000;
  }

  /** The two angles between which the rope swings. */
  static get swingRange(): ItemPair {
    const { k, v } = toPair(this.getInitValue('swingRange'));
    return { k: 90 - k, v: 90 - v };
  }

  static get allRange(): number {
    const { k, v } = this.swingRange;
    return Math.abs(k) + Math.abs(v);
  }

  /** The milliseconds from one of those angles to the other. */
  static get allRangeTime(): number {
    return Math.floor(this.allRange / this.swingSpeed);
  }

  /** Points a millisecond. */
  static get descendingSpeed(): number {
    return this.getInitNumber('descendingSpeed') / 1000;
  }

  /** Points a second, for an empty basket. */
  static get recoverySpeed1(): number {
    return this.getInitNumber('recoverySpeed1');
  }

  /** The most that a game can score. */
  static get highestIntegral(): number {
    return this.getInitNumber('highestIntegral');
  }

  /** The middle of the circle that catches, within the basket. */
  static get baseketPos(): [x: number, y: number] {
    const [x, y] = this.getInitList('basketParam');
    return [toNumber(x), toNumber(y)];
  }

  static get baseketRadius(): number {
    return toNumber(this.getInitList('basketParam')[2]);
  }
}
