import type { FightReport } from '@/common/fight/FightReport';
import type { GridPos } from '@/common/map/GridPos';
import type { RankRow } from '@/common/rank/RankModel';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { LatticeSizes } from '@/game/module/adventure/shared/Lattice';

/** What waits on a cell. */
export const RuinsEventType = {
  boss: 1,
  shop: 2,
  reply: 3,
  code: 4,
  dice: 5,
  qiyu: 6,
  card: 7,
  chess: 8,
  guess: 9,
  jiguan: 10,
} as const;

/** The kinds of cells. */
export const RuinsType = { start: 1, end: 2, plain: 3 } as const;

/** How far the event of a cell is: hidden, waiting, running, finished. */
export const RuinsSeverType = { one: 1, two: 2, three: 3, five: 5 } as const;

/** The end state of a run that has earned box openings. */
export const ENDED_WITH_BOXES = 2;

/** The replies that end or advance the event of a cell. */
export const EVENT_REPLIES: readonly number[] = [
  ProtoType.RUINS_CLOSE_RES,
  ProtoType.RUINS_ADVENTURE_RES,
  ProtoType.RUINS_GUESS_RES,
  ProtoType.RUINS_PSW_RES,
  ProtoType.RUINS_BOOK_RES,
  ProtoType.RUINS_CARD_RES,
  ProtoType.RUINS_GOBANG_RES,
  ProtoType.RUINS_CUP_RES,
];

export const RuinsMapData: LatticeSizes = {
  colMax: 10,
  rowMax: 9,
  gWidth: 180,
  gHight: 116,
  deviation: 90,
  bgWidth: 2200,
  bgHeight: 2000,
};

export interface RuinsCell {
  /** Row and column, "2:3". */
  key: string;
  type: number;
  event?: number;
  state: number;
}

/** What screens read from a reply itself. */
export interface RuinsBody {
  /** All cells of the floor, with which a run begins or goes on, and those that have changed. */
  grids?: readonly RuinsCell[];
  upGrids?: readonly RuinsCell[];
  /** The key of the player's cell. */
  curGrid?: string;
  point?: number;
  /** A floor that can be swept from now on. */
  upSweep?: number;
  /** The buff that was just gained; `buffMap` has it too. */
  getBuff?: { k: number };
  ob?: readonly ItemPair[];
  rst?: FightReport;
  /** What was in the boxes that stay shut. */
  rewardShow?: readonly ItemPair[];
  /** The places of the two cards that were turned. */
  cardRes?: { k: number; v: number };
  /** How the line game has ended: 1 won, 2 lost, 3 drawn; and the squares of the line. */
  goBangRes?: number;
  goBangSucKeys?: readonly number[];
  /** The answer in the quiz was right. */
  isTrue?: boolean;
  as?: readonly RankRow[];
  currPage?: number;
}

export function cellOfKey(key: string): GridPos {
  const [y = 0, x = 0] = key.split(':').map(Number);
  return { x, y };
}
