import type { FightReport } from '@/common/fight/FightReport';
import type { Look } from '@/common/figure/look';
import type { ItemPair } from '@/framework/helpers/rewards';

/** What a chapter brings, a cell each. */
export const MiracleItemType = { box: 1, buff: 2, merchant: 3 } as const;

export type MiracleFigure = Look & { alias?: string; sc?: number };

export interface MiracleUnitRecord {
  /** One of `FightBodyType`. */
  ty: number;
  id?: number;
  /** May be left out of who has fallen. */
  hp?: number;
  thp: number;
}

export interface MiracleChapterRecord {
  id?: number;
  /** Its box was received. */
  br?: boolean;
  /** The buffs on offer, and the place of the chosen one; -1 for none. */
  bs?: readonly number[];
  slb?: number;
  /** Its merchant, and whether his offer was bought. */
  g?: number;
  bg?: boolean;
  /** Who leads the boss team. */
  fvo?: MiracleFigure;
  army?: readonly MiracleUnitRecord[];
}

/** A unit with who it is, where that is a player. */
export type MiracleUnit = MiracleUnitRecord & Pick<MiracleChapterRecord, 'fvo'>;

export interface MiracleData {
  /** The last chapter that was passed. */
  pid?: number;
  army?: readonly MiracleUnitRecord[];
  /** The revives and the refreshes that were used. */
  revives?: number;
  refreshes?: number;
  /** The chapter up to which a sweep leads. */
  sweepId?: number;
}

export interface MiracleBody extends MiracleData {
  ob?: readonly ItemPair[];
  /** All chapters, and what has changed of some, each with its `id`. */
  hs?: readonly MiracleChapterRecord[];
  uhs?: readonly MiracleChapterRecord[];
  frst?: FightReport;
}
