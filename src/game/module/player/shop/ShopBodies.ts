import type { FightReport } from '@/common/fight/FightReport';
import type { ItemPair } from '@/framework/helpers/rewards';

/**
 * What the game server says of the stores. These are the only places where its keys stand: whoever agrees them with a
 * server changes them here and in the rules of the model.
 */
export interface StoreBody {
  /** Goods that are new or have changed; a load brings all of them. */
  goods?: GoodsEntry[];
  /** Items whose teaching the player knows already. */
  learned?: number[];
  /** The visitors that the player has robbed or helped. */
  visitors?: VisitorEntry[];
  /** How often rows of the dragon store were had. */
  dragons?: BoughtEntry[];
  /** There is something in the store that the player hasn't seen; 0 once he has. */
  red?: number;
  /** 1: who has ascended sees the second main tab. */
  isShow?: number;

  /** The cricket fight: what is known of it, how often the player has fought, and the seconds left to watch. */
  crickets?: QuQuVo | undefined;
  plays?: number;
  watch?: number;

  /** What was gained, and the report of a battle that decided it. */
  ob?: ItemPair[];
  report?: FightReport;
}

/** The same for the exchange shops that the shop module keeps itself. */
export interface ExchangeBody {
  /** How often rows were had; a load and a refresh bring all. */
  bought?: BoughtEntry[];
  ob?: ItemPair[];
}

export interface GoodsEntry {
  /** The goods, and what fills their place; -1 for what the goods' own row says. */
  g: number;
  d: number;
  /** How often they were bought, counted twice for goods with two limits. */
  n: number;
  dn?: number;
}

export interface VisitorEntry {
  id: number;
  /** 1: robbed, helped. */
  r?: number;
  h?: number;
}

export interface BoughtEntry {
  id: number;
  n: number;
}

/** A cricket fight. */
export interface QuQuVo {
  /** The player is choosing: the crickets by slot, that of the opponent, and whether the time to watch is over. */
  qvo?: { qqs: number[]; npcQq: number; qt?: number } | undefined;
  npcQq?: number;
  avaQq?: number;
  /** 1 won, -1 lost; 0 or nothing is a draw. */
  win?: number;
  ob?: ItemPair[];
}
