import type { FightReport } from '@/common/fight/FightReport';
import type { Look } from '@/common/figure/look';
import type { Numeric } from '@/framework/helpers/rewards';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import { countdown } from '@/framework/module/rules';
import { type BossRankRow, BossRankTab } from '@/game/module/adventure/shared/bossModes';
import { CrusadeConfig, type CrusadeLog } from './CrusadeConfig';

/** A player, perhaps of another server: that one's id and label, and his power. */
export interface Crusader extends Look {
  sid?: Numeric;
  alias?: string;
  sc?: number;
}

/** A place in a ranking, with the player, the name of the guild, and the points if there are any. */
export interface CrusadePlace {
  r: number;
  vo?: Crusader;
  n?: string;
  p?: number;
}

interface RobRecord extends CrusadePlace {
  id: Numeric;
  /** Milliseconds until he may be robbed again. */
  pcd?: number;
}

export interface RobTarget extends RobRecord {
  cooldown: Countdown;
}

export interface CrusadeBody extends ServerBody {
  robs?: readonly RobRecord[] | null;
  lgs?: readonly CrusadeLog[] | null;
  rs?: readonly CrusadePlace[] | null;
  cp?: number;
  /** The new cooldown of a target. */
  uc?: { k: Numeric; v: number };
  /** What has just happened. */
  lg?: CrusadeLog;
  /** A fight, with the damage done and the points won. */
  rst?: FightReport;
  dmg?: number;
  pc?: number;
}

const NONE = -1;

/** What the server has said of the fight against the demon god. */
export class CrusadeModel extends BaseModel {
  static override readonly rules = { ocd: countdown('s').notZero, ccd: countdown('s').notZero };

  sid: Numeric = 0;
  sn = '';
  /** The state of the event; -1 while it is closed, and 0 until the server has told it. */
  s = 0;
  /** The times until it opens and until it closes. */
  ocd = new Countdown();
  ccd = new Countdown();
  /** Place and points of the player, and of his guild. */
  pr = 0;
  pp = 0;
  lr = 0;
  lp = 0;
  /** The NPC group of the demon god. */
  bs: Numeric = 0;
  /** Fights and robberies used, and the damage of all those fights; 0 where the client didn't see them all. */
  ban = 0;
  aan = 0;
  dmg = 0;
  /** The best players and guilds. */
  mps: readonly CrusadePlace[] = [];
  mss: readonly CrusadePlace[] = [];
  robs: readonly RobTarget[] = [];
  /** The log, in the reverse of the server's order. */
  lgs: readonly CrusadeLog[] = [];
  /** The full ranking of the tab `tp`, as far as its pages have come: `cp` of `ap`. */
  rs: readonly CrusadePlace[] = [];
  me: CrusadePlace | undefined = undefined;
  cp = NONE;
  ap = NONE;
  tp: number = BossRankTab.PERSON;

  get isClosed(): boolean {
    return this.s === NONE;
  }

  get fightsLeft(): number {
    return Math.max(0, CrusadeConfig.getInitNumber('chalengeTimes') - this.ban);
  }

  get robsLeft(): number {
    return Math.max(0, CrusadeConfig.getInitNumber('grabTimes') - this.aan);
  }

  /** The page of the ranking after the last one; nothing when all are there. */
  get nextPage(): number | undefined {
    const page = Math.max(0, this.cp) + 1;
    return this.ap === NONE || page <= this.ap ? page : undefined;
  }

  getOpenTime(): number {
    return this.ocd.seconds();
  }

  getOverTime(): number {
    return this.ccd.seconds();
  }

  /** The best of the drop-down lists, where players go without their server. */
  getRankList(isOfGuilds = false): BossRankRow[] {
    if (isOfGuilds) return rankRows(this.mss, BossRankTab.ALL);
    return this.mps.map(({ r, vo, p = 0 }) => ({ r, n: vo?.n ?? '', d: p }));
  }

  clearRankInfo(): void {
    this.rs = [];
    this.me = undefined;
    this.cp = this.ap = NONE;
  }

  override updateData(received: CrusadeBody, options?: MergeOptions): void {
    const { rs, robs, lgs, uc, tp: _, ...rest } = withoutNulls(received);
    const isNewPage = !this.rs.length || (rest.cp !== undefined && rest.cp !== this.cp);
    if (rs && isNewPage) this.rs = [...this.rs, ...rs].sort((one, other) => one.r - other.r);
    if (robs) this.robs = robs.map(toTarget);
    if (uc)
      this.robs = this.robs.map((held) =>
        String(held.id) === String(uc.k) ? toTarget({ ...held, pcd: uc.v }) : held,
      );
    if (lgs) this.lgs = [...lgs].reverse();
    if (rest.dmg && this.ban) rest.dmg = this.dmg && this.dmg + rest.dmg;
    super.updateData(rest, options);
  }
}

/** A player's name behind the label of his server. */
export function fullName({ alias, n = '' }: Crusader = {}): string {
  return alias ? `${alias}.${n}` : n;
}

/** The places of a `BossRankTab` by name. */
export function rankRows(places: readonly CrusadePlace[], tab: number): BossRankRow[] {
  return places.map(({ r, vo, n, p = 0 }) => ({
    r,
    n: tab === BossRankTab.ALL ? n || (vo?.n ?? '') : fullName(vo),
    d: p,
  }));
}

function toTarget(record: RobRecord): RobTarget {
  return { ...record, cooldown: new Countdown(Math.floor((record.pcd ?? 0) / 1000)) };
}
