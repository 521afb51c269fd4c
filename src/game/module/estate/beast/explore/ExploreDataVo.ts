import { clock } from '@/engine/clock';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { merge } from '@/framework/module/merge';
import { BeastActConfig } from '../BeastActConfig';
import { type LineUp, standsIn } from '../lineUp';
import { BattleArrayVo, TEAM_IDS, type TeamRecord } from './BattleArrayVo';
import type { PointPlace } from './Outing';
import { type PointRecord, ResPointVo } from './ResPointVo';

type Shares = Readonly<Record<Numeric, number>>;

/** The exploration as the server tells of it. */
export interface ExploreBody {
  rn?: number;
  rbn?: number;
  ex?: Readonly<Record<Numeric, number>>;
  hps?: Shares;
  bl?: Readonly<Record<number, TeamRecord | null>>;
}

/** A point of an area, held or not. */
export interface ResEntry {
  rid: number;
  vo: ResPointVo | undefined;
}

/** The player's exploration: his teams, his beasts' blood, and the points that he has seen. */
export class ExploreDataVo {
  /** The snatches left today, and those that can still be bought. */
  rn = 0;
  rbn = 0;
  /** How often each row of the shop was had. */
  ex: Readonly<Record<Numeric, number>> = {};
  /** The share of blood by uid, and when it was told; a beast without one is unhurt. */
  readonly #hps = new Map<string, { share: number; since: number }>();
  readonly #teams = new Map<number, BattleArrayVo>();
  /** By area and point. */
  readonly #points = new Map<string, ResPointVo>();
  #rs: Readonly<Record<number, number>> = {};

  /** A load also takes away the teams that it no longer lists. */
  updateData(body: ExploreBody, isLoad = false): void {
    const { hps, bl } = body;
    merge(this, body, {}, { only: ['rn', 'rbn', 'ex'] });
    if (hps) this.#hps.clear();
    this.updateBloods(hps);
    if (isLoad && bl) for (const teamId of TEAM_IDS) if (!(teamId in bl)) this.stopTeam(teamId);
    for (const [teamId, record] of Object.entries(bl ?? {}))
      this.updateTeam({ ...record, t: Number(teamId) });
  }

  getExNum(index: Numeric): number {
    return this.ex[index] ?? 0;
  }

  getBloodMax(): number {
    return BeastActConfig.sjyBeastHpMax;
  }

  getBlood(uid: Numeric): number {
    return BeastActConfig.getSjyBeastHp(Math.max(0, this.#hps.get(String(uid))?.share ?? 1));
  }

  /** The blood with what has healed by itself since the server told it. */
  getDownBlood(uid: Numeric): number {
    const { seconds, blood } = BeastActConfig.autoTreat;
    const passed = clock.now() - (this.#hps.get(String(uid))?.since ?? 0);
    const healed = seconds > 0 ? Math.floor(passed / (seconds * 1000)) * blood : 0;
    return Math.min(this.getBloodMax(), this.getBlood(uid) + healed);
  }

  updateBloods(shares: Shares | undefined): void {
    for (const [uid, share] of Object.entries(shares ?? {}))
      this.#hps.set(uid, { share, since: clock.now() });
  }

  getTeamVo(teamId: number): BattleArrayVo | undefined {
    return this.#teams.get(Number(teamId));
  }

  getIsUp(uid: Numeric): boolean {
    return [...this.#teams.values()].some(({ sm }) => standsIn(sm, uid));
  }

  updateTeam(record: TeamRecord): void {
    this.#teams.set(Number(record.t), merge(this.getTeamVo(record.t) ?? new BattleArrayVo(), record));
  }

  /** Takes time and harvest of a team that is known. */
  updateTeamRes(record: TeamRecord): void {
    const team = this.getTeamVo(record.t);
    if (team) merge(team, record, {}, { only: ['cd', 'reward'] });
  }

  updateSm(teamId: number, sm: LineUp): void {
    this.updateTeam({ t: teamId, sm });
  }

  stopTeam(teamId: number): void {
    this.#teams.delete(Number(teamId));
  }

  /** All points of an area, also those of which the server said nothing. */
  getResList(area: number): ResEntry[] {
    const length = toNumber(BeastActConfig.explore.get(area)?.resource);
    return Array.from({ length }, (_, index) => ({ rid: index + 1, vo: this.getResVo(area, index + 1) }));
  }

  getResVo(eid: number, rid: number): ResPointVo | undefined {
    return this.#points.get(keyOf({ eid, rid }));
  }

  /** Takes all that is held in an area; its other points are free. */
  setResDict(records: readonly PointRecord[], area: number): void {
    const held = new Set(records.map(keyOf));
    for (const [key, { eid }] of this.#points)
      if (Number(eid) === area && !held.has(key)) this.#points.delete(key);
    this.updateResVos(records);
  }

  /** Takes changed points and removes others, given as point by area. Tells all that it has touched. */
  updateResVos(changed?: readonly PointRecord[], removed?: Readonly<Record<number, number>>): PointPlace[] {
    const gone = Object.entries(removed ?? {}).map(([eid, rid]) => ({ eid, rid }));
    for (const record of changed ?? []) {
      const key = keyOf(record);
      this.#points.set(key, (this.#points.get(key) ?? new ResPointVo()).updateData(record));
    }
    for (const place of gone) this.#points.delete(keyOf(place));
    return [...(changed ?? []), ...gone].map(({ eid, rid }) => ({ eid: Number(eid), rid: Number(rid) }));
  }

  /** How many points of an area are held. */
  getRs(area: number): number {
    return this.#rs[area] ?? 0;
  }

  updateRs(counts: Readonly<Record<number, number>> | undefined): void {
    this.#rs = counts ?? this.#rs;
  }
}

function keyOf({ eid, rid }: { eid: Numeric; rid: Numeric }): string {
  return `${eid}:${rid}`;
}
