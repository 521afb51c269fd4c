import type { FightReport } from '@/common/fight/FightReport';
import type { LogRecord } from '@/common/log/LogScroller';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import type { Contestant } from '@/game/module/contest/shared/Contestant';

/** The stages, which count down: seats, three rounds of group games, semi-finals and the final. */
export const WjbzStage = {
  seats: 6,
  firstRound: 5,
  groupFinal: 3,
  semiFinal: 2,
  final: 1,
  none: 0,
  finished: -1,
  closed: -2,
} as const;

/** Where the time of a stage stands. */
export const TimerState = { cheering: 1, fighting: 2, over: 3 } as const;

export const ThirtytwoPosState = { canChallenge: 1, challenging: 2 } as const;

/** How a player has done in the match above his place. */
export const FrontSeatState = { Suce: 1, Fail: 2 } as const;

/** What the button of a match offers. */
export const BothType = { Hide: 0, ZuWei: 1, Fighting: 2, Replay: 3 } as const;

/** Its picture, by `BothType`. */
export const BothSrc: readonly string[] = ['', 'tdzz_img_mb_png', '', 'tdzz_btn_lxhf_png'];

/** Who holds a place of the bracket, and the fight that brought him there. */
export interface PositionRecord {
  p: number;
  avo?: Contestant;
  fid?: Numeric;
}

/** A cheer of the player's on a place; the first pair tells the amount. */
export interface OwnCheer {
  pos: number;
  cost: readonly ItemPair[];
}

/** A stage with its times in seconds, the places that were won in it, and the cheers on those. */
export interface StageRecord {
  tid: number;
  cheerTime?: number;
  fightTime?: number;
  lastTime?: number;
  pos?: readonly PositionRecord[];
  /** What all have cheered with, by the role that holds the place; the player's own cheers. */
  allCheers?: Readonly<Record<number, number>>;
  cheerAids?: readonly OwnCheer[];
}

/** A place of the bracket as screens draw it. */
export interface FrontSeat {
  afterVo?: PositionRecord;
  cheerNum: number;
  mySelfCheerNum: number;
  isCheer: boolean;
  isNowGame: boolean;
  /** One of `FrontSeatState`. */
  fightResult?: number;
}

/** One of the 32 seats. While it is fought for, its old holder shows for `leftTime` seconds. */
export interface Seat {
  fashion?: Contestant;
  posState: number;
  leftTime: number;
  pending?: Contestant;
}

export interface FightLine extends LogRecord {
  fid?: Numeric;
}

/** What a body may bring besides the fields that are only copied. */
export interface WjbzBody {
  rpt?: FightReport;
  s?: number;
  ob?: ItemPair[];
  seats?: Readonly<Record<number, Contestant>>;
  stage?: readonly StageRecord[];
  /** The keys of a stage that have changed. */
  svo?: StageRecord;
  addVo?: OwnCheer;
  /** New records by the player whom they concern. */
  addRec?: Readonly<Record<number, FightLine>>;
  /** Somebody has cheered: on whom, how much, at which place. With `result`, `pos` says that seats are fought for. */
  aid?: number;
  num?: number;
  pos?: number;
  vo?: LogRecord;
  /** The new holders of seats. */
  result?: Readonly<Record<number, Contestant>>;
  fvo?: { rpt: FightReport; cvo: Contestant; pos: number };
}

/** Lets the host of the bracket show another of its screens. */
export type ChangeView = (viewId: number | undefined) => void;
