import { toNumber } from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { ClanConfig } from './ClanConfig';
import { ClanDiscipleUseState } from './ClanConst';
import type { ClanBuildRow, ClanLvRow } from './clanRows';
import { type DiscipleRecord, DiscipleVo } from './DiscipleVo';
import { DTaskVo } from './DTaskVo';
import { DTravelVo } from './DTravelVo';

/** A protection room; `uid` is empty while it is free. */
export interface ProtectRoom {
  id: number;
  uid?: string | null | undefined;
}

export interface ProtectEntry {
  name: string;
  lv: number;
}

/** A task and its row, a travel and who travels. News of one that is over name only what has changed. */
export interface TaskRecord {
  uid: string;
  id?: number;
}
export interface TravelRecord {
  id: number;
  uid?: string;
}

/** The clan as the server tells of it; the other keys are fields of `ClanVo`. */
export interface ClanRecord {
  d?: DiscipleRecord[];
  w?: DiscipleRecord[];
  ts?: TaskRecord[];
  trs?: TravelRecord[];
  tis?: Record<number, number>;
}

const LOG_LENGTH = 50;

/** The player's clan, with its disciples, candidates, rooms, tasks and travels. */
export class ClanVo {
  name = '';
  /** Above 0 once it is founded. */
  lv = 0;
  exp = 0;
  /** By type of building: its level, and the time that its upgrade takes yet. */
  bs: Record<number, number> = {};
  tis: Record<number, Countdown> = {};
  /** Until the next door task, and the next recovery of power. */
  tcd = new Countdown(0, 'ms');
  rcd = new Countdown(0, 'ms');
  /** The assistants. */
  asis: string[] = [];
  /** The protection rooms, their log, and how many were bought. */
  ss: ProtectRoom[] = [];
  rs: ProtectEntry[] = [];
  bn = 0;
  /** The treasure shop: its ordinary goods, what was bought, and the refreshes used. */
  spids: number[] = [];
  buy: Record<number, number> = {};
  n = 0;
  /** Refreshes of the door tasks and normal recruits used. */
  r = 0;
  rn = 0;
  /** The destinations that were bought. */
  tb: Record<number, unknown> = {};
  /** Today's lecture is given; today's reward is taken. */
  dt = false;
  dr = false;
  /** The warehouse. */
  i: Record<number, number> = {};
  /** Disciples, waiting candidates and door tasks by uid; travels by destination. */
  readonly d = new Map<string, DiscipleVo>();
  readonly w = new Map<string, DiscipleVo>();
  readonly ts = new Map<string, DTaskVo>();
  readonly trs = new Map<number, DTravelVo>();

  get disciples(): DiscipleVo[] {
    return [...this.d.values()];
  }

  get tasks(): DTaskVo[] {
    return [...this.ts.values()];
  }

  get travels(): DTravelVo[] {
    return [...this.trs.values()].sort((a, b) => a.id - b.id);
  }

  get levelRow(): ClanLvRow | undefined {
    return ClanConfig.clanLv.get(this.lv);
  }

  updateData({ d, w, ts, trs, tis, ...fields }: ClanRecord): this {
    merge(this, fields);
    if (tis) {
      this.tis = Object.fromEntries(
        Object.entries(tis).map(([type, time]) => [type, new Countdown(time, 'ms')]),
      );
    }
    for (const record of d ?? []) this.updateDisciple(record);
    for (const record of w ?? []) this.#take(this.w, record);
    if (ts) this.ts.clear();
    for (const record of ts ?? []) this.updateTask(record);
    if (trs) this.trs.clear();
    for (const record of trs ?? []) this.updateTravel(record);
    return this;
  }

  getDiscipleVo(uid: string | null | undefined): DiscipleVo | undefined {
    return uid ? this.d.get(String(uid)) : undefined;
  }

  getDiscipleByPos(position: number): DiscipleVo | undefined {
    return this.disciples.find(({ p }) => p === position);
  }

  /** The assistant of a type; of two, the later. */
  getAssistant(showType: number): DiscipleVo | undefined {
    return this.asis
      .map((uid) => this.getDiscipleVo(uid))
      .filter((one) => one?.showType === showType)
      .at(-1);
  }

  /** The assistants once this disciple has left them, or has taken the place of his type. */
  assistantsWith(uid: string, isRemoved: boolean): string[] {
    if (isRemoved) return this.asis.filter((held) => held !== uid);
    const showType = this.getDiscipleVo(uid)?.showType;
    const place = this.asis.findIndex((held) => this.d.has(held) && this.d.get(held)?.showType === showType);
    return place < 0 ? [...this.asis, uid] : this.asis.map((held, index) => (index === place ? uid : held));
  }

  getSortDiscipleList(): DiscipleVo[] {
    return sortList(this.disciples, ['score', 'quality', 'tid'], true);
  }

  /** What a disciple is busy with: one of `ClanDiscipleUseState`. */
  getUseState(uid: string): number {
    if (this.ss.some((room) => room.uid === uid)) return ClanDiscipleUseState.protect;
    if (this.tasks.some((task) => task.getDiscpleIsTask(uid))) return ClanDiscipleUseState.task;
    if (this.travels.some((travel) => travel.uid === uid)) return ClanDiscipleUseState.travel;
    return ClanDiscipleUseState.none;
  }

  updateDisciple(record: DiscipleRecord, dropsPending = false): void {
    const disciple = this.#take(this.d, record);
    if (dropsPending) disciple?.dropPending();
  }

  updateProtect({ id, uid }: ProtectRoom): void {
    const room = this.ss.find((held) => held.id === id);
    if (room) room.uid = uid;
    else this.ss.push({ id, uid });
  }

  updateRecord(entry: ProtectEntry): void {
    this.rs = [...this.rs, entry].slice(-LOG_LENGTH);
  }

  updateTask(record: TaskRecord): void {
    const task = this.ts.get(record.uid) ?? (record.id ? new DTaskVo() : undefined);
    if (task) this.ts.set(record.uid, task.updateData(record));
  }

  updateTravel(record: TravelRecord): void {
    const travel = this.trs.get(record.id) ?? (record.uid ? new DTravelVo() : undefined);
    if (travel) this.trs.set(record.id, travel.updateData(record));
  }

  getBuildLv(type: number): number {
    return this.bs[type] ?? 1;
  }

  /** The row of a building's level, or of its next; nothing beyond the last. */
  getBuildCfg(type: number, next = false): ClanBuildRow | undefined {
    return ClanConfig.getBuildCfg(type, this.getBuildLv(type) + Number(next));
  }

  getBuildTime(type: number): number {
    return this.tis[type]?.left() ?? 0;
  }

  getTaskTime(): number {
    return this.tcd.left();
  }

  getFruitTime(): number {
    return this.rcd.left();
  }

  isTravelOpen(id: number): boolean {
    return Boolean(toNumber(ClanConfig.travel.get(id)?.unlock) || this.tb[id] || this.trs.get(id)?.s);
  }

  #take(held: Map<string, DiscipleVo>, record: DiscipleRecord): DiscipleVo | undefined {
    const uid = String(record.uid);
    const disciple = held.get(uid) ?? (record.tid ? new DiscipleVo(record.tid, this) : undefined);
    if (disciple) held.set(uid, disciple.updateData(record));
    return disciple;
  }
}
