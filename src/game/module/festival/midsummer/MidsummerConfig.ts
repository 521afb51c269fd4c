import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { LotteryRow } from '@/game/module/festival/shared/holiday/holidayDraw';
import type { GiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { StoreRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { TotalRow } from '@/game/module/festival/shared/holiday/holidayTotals';

/** What the weights of all pieces add up to. */
const WEIGHTS = 10_000;

/** A kind of piece of the fuse. */
export interface PieceRow {
  typeweight: Numeric;
  /** Its open sides in each of its four turns, "1,3": 1 is up, and on with the clock. */
  rotation1: Numeric;
  rotation2: Numeric;
  rotation3: Numeric;
  rotation4: Numeric;
  picturename: string;
  yellowname: string;
  redname: string;
  type: Numeric;
}

export class MidsummerConfig extends BaseConfig {
  static readonly init = new Settings('midsummer_init');
  static readonly login = new Table<SignInRow>('midsummer_login');
  static readonly present = new Table<PresentRow>('midsummer_present');
  static readonly gift = new Table<GiftRow>('midsummer_gift');
  static readonly store = new Table<StoreRow>('midsummer_store');
  static readonly totalreward1 = new Table<TotalRow>('midsummer_totalreward1');
  static readonly lottery = new Table<LotteryRow>('midsummer_lottery');
  static readonly games = new Table<PieceRow>('midsummer_games');

  /** The games that a player has. */
  static get gameTimes(): number {
    return this.getInitNumber('gameTimes');
  }

  /** A kind of piece by chance. What the weights leave over goes to the last one. */
  static getGameConf(lot = 1 + Math.floor(Math.random() * WEIGHTS)): PieceRow | undefined {
    const { rows } = this.games;
    let sum = 0;
    for (const row of rows) {
      sum += toNumber(row.typeweight);
      if (lot <= sum) return row;
    }
    return rows.at(-1);
  }
}
