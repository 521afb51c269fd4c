import type { FightReport } from '@/common/fight/FightReport';
import type { Look } from '@/common/figure/look';
import type { LogRecord } from '@/common/log/LogScroller';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import { append, countdown, prepend } from '@/framework/module/rules';
import { ArenaConfig } from './ArenaConfig';

/** A fight of the player. */
export interface ArenaRecord {
  /** The opponent. */
  cp: Look;
  /** How it changed the score. */
  s: number;
  /** Whether the player won. */
  suc: boolean;
}

/** What the server says to a challenge: the record of the fight and what it looked like. */
export interface ArenaReply {
  records?: ArenaRecord;
  rst?: FightReport;
}

/** Somebody whom players throw eggs and flowers at. */
export interface StarPlayer {
  aid: number;
  name: string;
  gender: number;
  icons: readonly number[];
  score: number;
  /** Whether the player has thrown an egg, and a flower. */
  e?: boolean;
  f?: boolean;
}

const FIGHT = 1;
/** How many records and news are kept, which is how many are shown. */
const KEPT = 20;

/** What the server has said of the player's arena. */
export class ArenaModel extends BaseModel {
  static override readonly rules = {
    records: prepend(KEPT),
    msgs: append(KEPT),
    tributeMsgs: append(KEPT),
    cd: countdown('s').notZero,
    injury: countdown('s').notZero,
  };

  /** The newest fight first; of the news the newest last. */
  records: readonly ArenaRecord[] = [];
  msgs: readonly LogRecord[] = [];
  tributeMsgs: readonly LogRecord[] = [];
  /** The time until the tribute boxes begin anew, and that until the player may fight again. */
  cd = new Countdown();
  injury = new Countdown();
  /** Challenges used and bought. */
  cn = 0;
  buy = 0;
  /** Eggs and flowers thrown, and the tribute earned by them. */
  eggs = 0;
  flowers = 0;
  ct = 0;
  score = 0;
  starList: readonly StarPlayer[] = [];
  /** The tribute boxes that are claimed, by their thresholds. */
  rewards: Readonly<Record<number, boolean>> = {};

  get challengesLeft(): number {
    return ArenaConfig.getInitNumber('challengeNum') - this.cn + this.buy;
  }
  get eggsLeft(): number {
    return ArenaConfig.getInitNumber('eggsEvery') - this.eggs;
  }
  get flowersLeft(): number {
    return ArenaConfig.getInitNumber('flowersEvery') - this.flowers;
  }

  override updateData(body: ServerBody & { msgs?: readonly LogRecord[] }, options?: MergeOptions): void {
    const isOfFight = ({ tid }: LogRecord) => Number(ArenaConfig.text.get(tid)?.type) === FIGHT;
    const msgs = body.msgs?.filter(isOfFight);
    const tributeMsgs = body.msgs?.filter((news) => !isOfFight(news));
    super.updateData({ ...body, msgs, tributeMsgs }, options);
  }
}
