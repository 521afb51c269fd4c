import type { Look } from '@/common/figure/look';
import type { GridPos } from '@/common/map/GridPos';
import type { MoveReply } from '@/common/map/MoveReply';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { toast } from '@/framework/toast';
import { ImmortalConfig } from './ImmortalConfig';
import { ImmortalType } from './ImmortalConst';

const NOT_ASCENDED = 9143;
const LAST = -1;

/** A run through the maps of the ascension. */
export interface ImmDataVo {
  /** The chapter, and its stage by `ImmortalDragonState`. */
  id: number;
  state?: number;
  /** The player's cell, and the cells that he has dealt with. */
  p: GridPos;
  deals?: readonly GridPos[];
  /** His health, in runs that have one. */
  hp?: number;
  thp?: number;
  /** The story that waits: who speaks, then the choices, as ids of `immortal_base`. */
  storys?: readonly number[];
}

/** The ids of the questions that wait, as a list or a record. */
export type Questions = readonly number[] | Readonly<Record<string, number>>;

/**
 * What the messages of the ascension carry. All but the list of guides bring the run in `dvo` and, besides the replies to
 * walks and stories, the questions in `qs`: without them they are over.
 */
export interface ImmortalBody extends MoveReply<ImmDataVo> {
  qs?: Questions;
  fd?: unknown;
  /** Who can be asked, and the time until the list begins anew. */
  fvs?: readonly Candidate[];
  aCd?: number;
}

/** Somebody who can be asked to be the player's guide. */
export interface Candidate extends Look {
  n: string;
  l: number;
}

const STATE = ['fl', 'fi', 'fn', 'bn', 'st', 'isw', 'iAid', 'iCd', 'aCd', 'sCd', 'mCd', 'msCd'];

/** What the server has said of the player's ascension. */
export class ImmortalModel extends BaseModel {
  /** Above 0 once the player has ascended. */
  fl = 0;
  /** The way that he is taking, one of `ImmortalType`. */
  st = 0;
  fi: unknown = undefined;
  fn: unknown = 0;
  bn: unknown = undefined;
  isw: unknown = undefined;
  iAid: unknown = undefined;
  /** How long an invitation to be a guide waits for his answer; until new guides are listed; until he may invite again. */
  iCd = new Countdown(0, 'ms');
  aCd = new Countdown(0, 'ms');
  sCd = new Countdown(0, 'ms');
  /** How long the spouse's invitation waits for him, and his own for the spouse. */
  mCd = new Countdown(0, 'ms');
  msCd = new Countdown(0, 'ms');
  dvo: ImmDataVo | undefined;
  qs: Questions | undefined;
  fd: unknown;
  fvs: readonly Candidate[] = [];

  /** A body without a run or without questions ends them. */
  override updateData(body: ImmortalBody, options?: MergeOptions): void {
    super.updateData(body, { only: options?.only ?? STATE });
    if (options?.only) return;
    this.updateImmDataVo(body);
    this.qs = body.qs ?? undefined;
    this.fd = body.fd ?? undefined;
  }

  /** Takes the run alone, and the questions that a won one brings. */
  updateImmDataVo({ dvo, qs }: ImmortalBody): void {
    this.dvo = dvo ?? undefined;
    this.qs = qs ?? this.qs;
  }

  getLeadTime(): number {
    return wholeSeconds(this.iCd);
  }
  getApplyCd(): number {
    return wholeSeconds(this.aCd);
  }
  getLeadCd(): number {
    return wholeSeconds(this.sCd);
  }
  getMyselfCD(): number {
    return wholeSeconds(this.mCd);
  }
  getOtherCD(): number {
    return wholeSeconds(this.msCd);
  }

  /** Whether the player has ascended; on request a toast says that he hasn't. */
  getIsFlyUp(showTip = false): boolean {
    if (!this.fl && showTip) toast(NOT_ASCENDED);
    return Boolean(this.fl);
  }

  getIsLastDragon(): boolean {
    const chapter = ImmortalConfig.getChapterDataById(this.dvo?.id);
    return this.st === ImmortalType.dragon && Number(chapter?.nextid) === LAST;
  }
}

function wholeSeconds(time: Countdown): number {
  return Math.floor(time.left() / 1000);
}
