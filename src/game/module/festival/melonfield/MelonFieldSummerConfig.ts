import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { LotteryRow } from '@/game/module/festival/shared/holiday/holidayDraw';
import type { GiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { StoreRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { TotalRow } from '@/game/module/festival/shared/holiday/holidayTotals';

/** The fields of the first chapters, and of all later ones: cells along a side, and their scale. */
const FIELDS = [
  { side: 3, scale: 1 },
  { side: 3, scale: 0.95 },
  { side: 4, scale: 0.77 },
];
const LATER_FIELD = { side: 5, scale: 0.62 };

/** The tables of the melon-field event. */
export class MelonFieldSummerConfig extends BaseConfig {
  static readonly init = new Settings('summer_init');
  static readonly lottery = new Table<LotteryRow>('summer_lottery');
  static readonly totalreward1 = new Table<TotalRow>('summer_totalreward1');
  static readonly totalreward2 = new Table<Versioned & { nums: Numeric; reward: string }>(
    'summer_totalreward2',
  );
  static readonly login = new Table<SignInRow>('summer_login');
  static readonly gift = new Table<GiftRow>('summer_gift');
  static readonly present = new Table<PresentRow>('summer_present');
  static readonly store = new Table<StoreRow>('summer_store');

  static getScale(chapter: number): number {
    return (FIELDS[chapter - 1] ?? LATER_FIELD).scale;
  }

  /** The cells along a side of a chapter's field. */
  static getMapNum(chapter: number): number {
    return (FIELDS[chapter - 1] ?? LATER_FIELD).side;
  }

  /** What the mole of a chapter brings. The setting's last number holds for all later chapters. */
  static getItemNum(chapter: number): number {
    const counts = this.getInitList('mouseItemNum');
    return toNumber(counts[chapter - 1] ?? counts.at(-1) ?? 1);
  }
}
