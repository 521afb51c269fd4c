import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import type { GiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { ShopRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { SeasonRankRow } from '@/game/module/festival/shared/season/SeasonRankView';

/** A kind of lantern: how it looks, what a guess costs, and what a right and a wrong answer bring. */
export interface MatchRow extends Versioned {
  icon: string;
  efficon: string;
  cost: string;
  winreward: string;
  losereward: string;
}

/** The tables of the lantern event. */
export class YuanxiaoConfig extends BaseConfig {
  static readonly init = new Settings('yuanxiao_init');
  static readonly login = new Table<SignInRow>('yuanxiao_login');
  static readonly gift = new Table<GiftRow & { icon: string }>('yuanxiao_gift');
  static readonly present = new Table<PresentRow>('yuanxiao_present');
  static readonly rank = new Table<SeasonRankRow>('yuanxiao_rank');
  /** Its prices are points. */
  static readonly store = new Table<ShopRow>('yuanxiao_store');
  static readonly match = new Table<MatchRow>('yuanxiao_match');
  static readonly puzzle = new Table<{ puzzle: string }>('yuanxiao_puzzle');

  /** The picture of a tile by its number; empty where it has none. */
  static get2048Res(tile: Numeric): string {
    const entries = splitMuilt(this.getInitValue('figureIcons'), ';', ',');
    return entries.find(([number]) => Number(number) === Number(tile))?.[1] ?? '';
  }
}
