import type { FightReport } from '@/common/fight/FightReport';
import type { FlyerLook } from '@/common/figure/Mitsurugi';
import type { GridPos } from '@/common/map/GridPos';
import type { FigureId } from '@/common/warmap/Figures';
import type { Numeric } from '@/framework/helpers/rewards';

export interface Fighter extends FlyerLook {
  aid: number;
  /** The name of his server. */
  sname?: string;
  /** His power. */
  sc?: number;
}

export interface Member {
  vo: Fighter;
  /** The health left, in percent. */
  blood: number;
}

export interface Team {
  uid: FigureId;
  /** The captain's role. */
  leader: number;
  vos: Member[];
  point: GridPos;
  /** The seconds until it revives; above 0 while it is dead. */
  rcd?: number;
  /** Its camp; that of its captain where it is missing. */
  c?: number;
}

export interface WarPlayer {
  vo: Fighter;
  /** His team, if he has one. */
  tuid?: FigureId;
  /** His camp. */
  c?: number;
  point?: GridPos;
}

/** A building on the map. */
export interface Dot {
  dotUid: FigureId;
  /** Its row of `warfare_build`. */
  tid: number;
  /** The teams that hold it, their camp or 0, and the one among them that defends it. */
  occupied?: Team[];
  country?: number;
  protector?: FigureId;
  points?: GridPos[];
}

export interface Mission {
  id: number;
  /** The progress, and 1 when it is done. */
  p: number;
  f?: number;
}

/** A player's place and points. */
export interface PersonRank {
  r: number;
  act?: Fighter;
  qy: number;
}

/** The place and points of camp `c`. */
export interface CampRank {
  r: number;
  c: number;
  qy: number;
}

/** The same when the war is over. */
export interface CampResult {
  r: number;
  c: number;
  s: number;
}

export interface TopPlayer {
  r: number;
  vo?: FlyerLook;
  s: number;
}

export interface PlayerPush {
  update?: WarPlayer;
  rmAid?: number;
}

export interface TeamPush {
  update?: Team;
  rmUid?: FigureId;
  /** The captain has sent the player away. */
  isKick?: boolean | number;
  /** A member asks the captain, who has `cd` seconds to answer. */
  apply?: { aid: number; uid: FigureId; cd: number };
}

export interface BatchPush {
  up?: { excludeAids?: number[]; playerPush: PlayerPush }[];
  rp?: number[];
  ut?: { excludeAids?: number[]; teamPush: TeamPush }[];
  rt?: FigureId[];
}

export interface FightPush {
  rst?: FightReport;
  state?: number;
  fills?: readonly Numeric[];
  /** What was gained, and by whom. */
  ob?: unknown;
  aid?: number;
}

export const CLOCKS = ['start', 'ready', 'remain', 'joincd', 'applycd', 'rewardCd'] as const;

/** What any message of the war may say. The clocks are in seconds. */
export interface WarfareBody
  extends BatchPush,
    FightPush,
    Omit<PlayerPush, 'update'>,
    Omit<TeamPush, 'update'>,
    Partial<Record<(typeof CLOCKS)[number], number>> {
  update?: WarPlayer | Team;
  tvo?: Team[];
  pvo?: WarPlayer[];
  /** The own team, when it was founded or joined. */
  vo?: Team;
  map?: { dots?: Dot[] };
  dot?: Dot;
  /** The points of the player `aid`. */
  qy?: number;
  c?: number;
  mvo?: Mission[];
  country?: { as?: CampRank[] };
  as?: PersonRank[];
  me?: PersonRank;
  cr?: CampResult[];
  lr?: TopPlayer[];
  skipUid?: FigureId;
}

/** One figure on the map: a team under its id, or a player without one under his. */
export interface RoleEntry {
  keyId: FigureId;
  isMe: boolean;
  pos: GridPos;
  fvoList: Fighter[];
  name: string;
  camp: number;
}

/** What a batch holds for one player, each step in its turn. */
export interface BatchSteps {
  player(push: PlayerPush): void;
  team(push: TeamPush): void;
  remove(key: FigureId): void;
}

export function applyBatch({ up, rp, ut, rt }: BatchPush, aid: number, steps: BatchSteps): void {
  for (const { excludeAids, playerPush } of up ?? [])
    if (!excludeAids?.includes(aid)) steps.player(playerPush);
  for (const key of rp ?? []) steps.remove(key);
  for (const { excludeAids, teamPush } of ut ?? []) if (!excludeAids?.includes(aid)) steps.team(teamPush);
  for (const key of rt ?? []) steps.remove(key);
}

/** The captain first, the others in their order. */
export function membersOf({ vos, leader }: Team): Member[] {
  return [...vos].sort((one, other) => Number(other.vo.aid === leader) - Number(one.vo.aid === leader));
}

/** The best first. */
export function byPlace<Row extends { r: number }>(rows: readonly Row[] = []): Row[] {
  return [...rows].sort((one, other) => one.r - other.r);
}
