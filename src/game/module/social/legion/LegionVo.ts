import type { Look } from '@/common/figure/look';
import { clock } from '@/engine/clock';
import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { isGiven } from '@/framework/module/Rule';
import type { ServerBody } from '@/framework/module/rows';
import { countdown } from '@/framework/module/rules';
import type { Member } from './members';

/** Some fields of a guild, as the server sends them. */
export interface LegionPatch extends ServerBody {
  id?: number;
  bid?: number;
  trps?: Readonly<Record<string, number>>;
}

/** The player's guild. Its countdowns are seconds. */
export class LegionVo {
  static readonly rules = { cCd: countdown('s').notZero, ipsCd: countdown('s') };

  id = 0;
  /** Name, leader, level and experience. */
  n = '';
  lava: Look | undefined = undefined;
  lv = 1;
  e = 0;
  /** The notice. */
  nt = '';
  nw: unknown = undefined;
  nl: unknown = undefined;
  /** How many members it has. */
  ms = 0;
  /** 1: applications need approval. */
  na = 0;
  /** 1: the player has applied. */
  ay = 0;
  /** Its flag. */
  fid = 0;

  /** The group cultivation: who takes part, its `GatheringState` and its time. */
  cMbs: readonly Member[] = [];
  cs = 0;
  cCd = new Countdown();

  /** The demon raid: its `GatheringState`, its time, the current boss and the blood left of each of his units. */
  bs = 0;
  bCd = new Countdown();
  bid = 0;
  trps: LegionPatch['trps'] = undefined;

  /** The time until the leader is deposed. */
  ipsCd: Countdown | undefined = undefined;

  constructor(fields: LegionPatch) {
    this.updataData(fields);
  }

  get demonsBlood(): number {
    return Object.values(this.trps ?? {}).reduce((sum, blood) => sum + Number(blood), 0);
  }

  /** Whether the current boss is dead. */
  get demonsPass(): boolean {
    return Boolean(this.trps) && this.demonsBlood === 0;
  }

  updataData({ trps, ...fields }: LegionPatch): void {
    merge(this, fields);
    // The blood belongs to the boss that it comes with.
    if (isGiven(fields.bid)) this.trps = trps;
    if (fields.cMbs) this.sortCMbs();
  }

  /** Goes below 0 after the end. */
  getIpsCd(): number {
    return this.ipsCd ? Math.floor(secondsToEnd(this.ipsCd)) : 0;
  }

  /** Goes below 0 after the end. */
  getDemonsCd(): number {
    return secondsToEnd(this.bCd);
  }

  getGongxiuCd(): number {
    return this.cCd.seconds();
  }

  sortCMbs(): void {
    this.cMbs = [...this.cMbs].sort((one, other) => one.j - other.j || one.t - other.t);
  }

  /** Takes the new record of somebody who takes part in the group cultivation. */
  updateCMbList(member: Member): void {
    this.cMbs = this.cMbs.map((held) => (held.avo.aid === member.avo.aid ? member : held));
  }
}

function secondsToEnd({ value, arrival }: Countdown): number {
  return value - (clock.now() - arrival) / 1000;
}
