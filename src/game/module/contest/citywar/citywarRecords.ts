import type { FightReport } from '@/common/fight/FightReport';
import type { Look } from '@/common/figure/look';
import type { FlyerLook } from '@/common/figure/Mitsurugi';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import type { CitywarRankRow } from '@/game/module/contest/shared/CitywarRankItem';

export interface Fighter extends FlyerLook {
  aid: number;
  n: string;
  ge: number;
  /** His server, realm level and power. */
  alias?: string;
  l?: number;
  sc?: number;
}

export interface Guild {
  id: number;
  n: string;
  sid?: number;
}

/** A building of the map. */
export interface Dot {
  /** Its place in moves and paths, and its row in the table. */
  mid: number;
  tid: number;
  pos: { x: number; y: number };
  /** What multiplies its production. */
  ratio?: number;
  /** The guild that holds it. */
  lvo?: Guild;
}

/** News of a building. With its place they tell all of it, else only what has changed. */
export type DotUpdate = Partial<Dot> & Pick<Dot, 'mid'>;

export interface Occupant {
  vo: Fighter;
  legionVo?: Guild;
  blood: number;
  /** Above 0 while a puppet stands in for him. */
  puppetBlood?: number;
  /** The order of arrival. */
  time: number;
}

/** Where somebody is now. With a `path` he walks there, from its first building on. */
export interface RoleUpdate extends Partial<Occupant> {
  aid: number;
  mid: number;
  path?: number[];
}

export interface Role {
  vo?: Fighter;
  /** What has been told of him, for the next building: news of a walk may say only where he goes. */
  known?: Partial<Occupant>;
  isMe: boolean;
  /** The buildings still to walk to. */
  path: number[];
}

/** For attacker `a` and defender `d`: the troops afterwards (`b`) and their change (`bc`); with `p` the puppet's. */
export interface FightRecord {
  a: Fighter;
  d: Fighter;
  ab?: number;
  abc?: number;
  apb?: number;
  apbc?: number;
  db?: number;
  dbc?: number;
  dpb?: number;
  dpbc?: number;
  isAtkWin?: boolean;
}

/** `p` is its progress; `f` is 1 when it is finished, `g` when it is claimed. */
export interface Mission {
  id: number;
  p?: number;
  f?: number;
  g?: number;
}

export interface Winner {
  sid: number;
  n: string;
  /** Its leader. */
  lava?: Look;
}

/** What the war's replies and pushes carry besides the plain fields of the model. */
export interface CitywarBody {
  /** What a way costs. */
  cost?: Numeric;
  dots?: Dot[];
  /** Who has moved or fought, who has left, and the buildings that have changed. */
  up?: RoleUpdate[];
  rp?: number[];
  ud?: DotUpdate[];
  /** The building that has changed hands, and its new holder. */
  tid?: number;
  lvo?: Guild;
  /** The building that is looked at, and who is in it. */
  dot?: Dot;
  occ?: Occupant[];
  rst?: FightReport[];
  records?: FightRecord[];
  record?: FightRecord;
  ob?: ItemPair[];
  mvo?: Mission[];
  as?: CitywarRankRow[];
  me?: Partial<CitywarRankRow>;
}
