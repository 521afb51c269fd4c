import type { ChatMessage } from '@/common/chat/ChatMessage';
import { appendOwn, type OwnMessages } from '@/common/chat/chatChannels';
import type { FightReport } from '@/common/fight/FightReport';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { CrossRankRow } from '@/game/module/contest/shared/ClimbRankRoleItem';
import { LogConst } from '@/game/module/home/log/LogConst';
import { ChatConfig } from '@/game/module/social/chat/ChatConfig';
import { type BoxRecord, ClimbBoxVo } from './ClimbBoxVo';
import { type ClimberRecord, ClimbPlayVo } from './ClimbPlayVo';

/** A guard of the tower: its id, floor and cell. */
export interface ClimbNpcVo {
  i: number;
  f: number;
  x: number;
  y: number;
}

interface Said {
  msgs?: ChatMessage[];
}

/** What a body only replaces. */
const KEPT = [
  'f',
  'p',
  'wp',
  'takes',
  'boxR',
  'hp',
  'thp',
  's',
  'r',
  'o',
  'win',
  'fr',
  'ob',
  'aid',
  'as',
  'tp',
  'me',
  'bget',
] as const;
const CLOCKS = ['ncd', 'ccd', 'scd', 'fcd'] as const;

/** What any message of the tower may say. The clocks are in seconds. */
export interface ClimbBody
  extends Partial<Pick<ClimbModel, (typeof KEPT)[number] | 'k'>>,
    Partial<Record<(typeof CLOCKS)[number], number>>,
    Said {
  /** All guards, changed ones, and one that is gone. */
  nvs?: ClimbNpcVo[];
  news?: (Partial<ClimbNpcVo> & Pick<ClimbNpcVo, 'i'>)[];
  rn?: number;
  /** The same of players and of boxes. */
  pvs?: ClimberRecord[];
  up?: ClimberRecord;
  rp?: number;
  bvs?: BoxRecord[];
  ub?: BoxRecord;
  /** The points that a fight has brought. */
  pa?: number;
  /** Who moves, and where to. */
  id?: number;
  ex?: number;
  ey?: number;
  /** What players have said, and the notices of the tower. */
  tms?: Said[];
  sms?: Said[];
}

/** The tower as the server tells it: its clocks, the player's floor with all on it, rankings and chat. */
export class ClimbModel extends BaseModel implements OwnMessages {
  /** 1 while it is open. */
  s = 0;
  /** Until it opens, until it closes, until the player may enter again, and until he may be attacked again. */
  scd = new Countdown();
  ccd = new Countdown();
  ncd = new Countdown();
  fcd = new Countdown();
  /** The player's floor, his points of today and of the week, and the rewards that he has claimed for them. */
  f = 1;
  p = 0;
  wp = 0;
  takes: unknown[] = [];
  hp = 0;
  thp = 0;
  /** Who holds the top title. */
  k: number | undefined;
  /** 0 until the player has opened the box of the top floor. */
  bget = 0;
  readonly nvs = new Map<number, ClimbNpcVo>();
  readonly pvs = new Map<number, ClimbPlayVo>();
  readonly bvs = new Map<number, ClimbBoxVo>();
  /** The last fight and the last gains. */
  fr: FightReport | undefined;
  ob: unknown;
  /** A ranking, the own row of it, and its pages. */
  as: CrossRankRow[] | undefined;
  me: CrossRankRow | undefined;
  tp = 1;
  boxR: unknown;
  r: unknown;
  o: unknown;
  win: unknown;
  aid: number | undefined;
  crossMsgs: ChatMessage[] | undefined;
  systemMsgs: ChatMessage[] | undefined;
  cAllMsgs: ChatMessage[] | undefined;
  /** The player is inside. */
  isLoadData = false;

  override updateData(received: ClimbBody): void {
    const body = withoutNulls(received);
    for (const key of KEPT) Object.assign(this, { [key]: body[key] ?? this[key] });
    for (const key of CLOCKS) if (body[key] !== undefined) this[key] = new Countdown(body[key]);
    if (body.s === 0 || body.s === -1) this.isLoadData = false;
    this.k = body.k;
    this.#takeNpcs(body);
    this.#takePlayers(body);
    this.#takeBoxes(body);
    if (body.tms) this.crossMsgs = firstMessages(body.tms);
    if (body.sms) this.systemMsgs = firstMessages(body.sms);
    if (this.systemMsgs && this.crossMsgs) this.cAllMsgs ??= [...this.systemMsgs, ...this.crossMsgs];
  }

  /** Takes notices of the tower. */
  pushChatData({ msgs }: Said): void {
    if (!msgs?.length) return;
    this.systemMsgs ??= [];
    for (const message of msgs.map(typed)) {
      appendOwn(this.systemMsgs, message);
      if (this.cAllMsgs) appendOwn(this.cAllMsgs, message);
    }
    this.notify(LogConst.chatUpdate);
  }

  /** Somebody stands on another cell, or soon will; nothing that was said before leads him back. */
  updataRolePos({ id, ex, ey }: ClimbBody): void {
    this.getPlayVo(id)?.update({ sx: ex, sy: ey, ex, ey });
  }

  clearRankInfo(): void {
    this.as = this.me = undefined;
    this.tp = 1;
  }

  getNcd(): number {
    return this.ncd.seconds();
  }

  getCcd(): number {
    return this.ccd.seconds();
  }

  getScd(): number {
    return this.scd.seconds();
  }

  /** The seconds until it opens; 0 while it is open. */
  getScd2(): number {
    return this.s === 1 ? 0 : this.getScd();
  }

  getFcd(): number {
    return this.fcd.seconds();
  }

  getPlayVo(aid: number | undefined): ClimbPlayVo | undefined {
    return this.pvs.get(Number(aid));
  }

  getNpcVo(id: number): ClimbNpcVo | undefined {
    return this.nvs.get(id);
  }

  getBoxVo(ulk: number | undefined): ClimbBoxVo | undefined {
    return this.bvs.get(Number(ulk));
  }

  #takeNpcs({ nvs, rn, news = [] }: ClimbBody): void {
    if (nvs) this.nvs.clear();
    for (const npc of nvs ?? []) this.nvs.set(npc.i, { ...npc });
    if (rn !== undefined) this.nvs.delete(rn);
    for (const npc of news)
      this.nvs.set(npc.i, Object.assign(this.nvs.get(npc.i) ?? { f: this.f, x: 1, y: 1 }, npc));
  }

  #takePlayers({ pvs, up, rp }: ClimbBody): void {
    if (pvs) this.pvs.clear();
    for (const record of [...(pvs ?? []), ...(up ? [up] : [])]) {
      const known = this.pvs.get(record.fv.aid);
      // Who sets out is soon there, also while nobody looks at the floor.
      if (known) known.update({ ...record, sx: record.ex ?? record.sx, sy: record.ey ?? record.sy });
      else this.pvs.set(record.fv.aid, new ClimbPlayVo(record));
    }
    if (rp !== undefined) this.pvs.delete(rp);
  }

  #takeBoxes({ bvs, ub }: ClimbBody): void {
    if (bvs) this.bvs.clear();
    for (const record of bvs ?? []) this.bvs.set(record.ulk, new ClimbBoxVo(record));
    if (!ub) return;
    const known = this.bvs.get(ub.ulk);
    if (ub.rm === 1) this.bvs.delete(ub.ulk);
    else if (known) known.update(ub);
    else this.bvs.set(ub.ulk, new ClimbBoxVo(ub));
  }
}

function typed(message: ChatMessage): ChatMessage {
  return Object.assign(message, { d: ChatConfig.getShowType(message) });
}

function firstMessages(entries: readonly Said[]): ChatMessage[] {
  return entries.flatMap(({ msgs }) => (msgs?.[0] ? typed(msgs[0]) : []));
}
