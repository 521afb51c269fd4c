import type { GridPos } from '@/common/map/GridPos';
import type { MoveReply } from '@/common/map/MoveReply';
import { type ItemCellData, strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { set } from '@/framework/module/rules';
import { DragonConfig } from './DragonConfig';
import { DragonDataVo, type DragonRun, type Treasure } from './DragonDataVo';
import { expedition } from './expedition';
import { TreasureConfig } from './TreasureConfig';

/**
 * What the dungeon's messages carry. `dvo` is the run: the load, the push and the replies that begin a chapter or tell of
 * a walk or a secret always bring it, since without it none is under way.
 */
export interface DragonBody extends MoveReply<DragonRun> {
  /** 2: the player is told that somebody was here before him. */
  su?: number;
  /** The chapters whose first reward is taken: all of them, also in the reply that adds one. */
  fgs?: unknown;
  /** The chapter that was opened last. */
  pId?: number;
  /** The treasure that was just buried, where the reply has no `dvo`. */
  tre?: Treasure;
  /** A dig has found the treasure. */
  bsuc?: boolean;
  /** 2: what it has found isn't shown. */
  bom?: number;
}

const LAST = -1;

/** By the side to the north or south, then to the west or east. */
const DIRECTIONS = [
  ['西北', '正北', '东北'],
  ['正西', '正北', '正东'],
  ['西南', '正南', '东南'],
];

/** What the server has said of the chapter dungeon. */
export class DragonModel extends BaseModel {
  static override readonly rules = {
    n: set.into('challengeNum'),
    os: set.into('openedDragons'),
    ps: set.into('passedDragons'),
  };

  /** How many explorations the player has begun today; the more, the less they bring. */
  challengeNum = 0;
  /** Chapters: those that are open, those that are cleared, and those whose first reward is taken. */
  openedDragons: readonly number[] = [];
  passedDragons: readonly number[] = [];
  fgs: readonly number[] = [];
  /** The chapter that was opened last. */
  newOpenId: number | undefined;
  /** The rewards that were given last. */
  ob: readonly ItemPair[] = [];
  curDragon: DragonDataVo | undefined;

  override updateData(body: DragonBody, options?: MergeOptions): void {
    super.updateData(body, options);
    if (options?.only) return;
    this.updateCurDragon(body);
    this.newOpenId = body.pId;
  }

  /** A body without a run ends the one that is under way. */
  updateCurDragon({ dvo }: DragonBody): void {
    this.curDragon = dvo ? (this.curDragon ?? new DragonDataVo()) : undefined;
    if (dvo) this.curDragon?.refreshDragonData(dvo);
  }

  /** Takes in a reply about the treasure. Such a one never ends the run. */
  updateTreasure(body: DragonBody, isGone = false): void {
    if (body.dvo) this.updateCurDragon(body);
    if (this.curDragon) this.curDragon.tre = isGone ? undefined : (body.tre ?? this.curDragon.tre);
  }

  isCanGetItem({ x, y }: GridPos): boolean {
    const rewards = this.curDragon?.rrs;
    return !rewards || Number(rewards[`${x}_${y}`]) === 1;
  }

  /** The challenges of the day, with those of the soul expedition up to the run that it is in. */
  getChallengeNum(): number {
    const soul = expedition();
    const count = this.challengeNum + (soul?.useNum ?? 0);
    if (!soul?.obing) return count;
    const { pos } = soul.obing;
    const { number } = soul.getRun();
    return count + number - (pos < number ? pos : 0);
  }

  getTotal(): number {
    return DragonConfig.chapter.size;
  }

  getIsPassAllDragon(): boolean {
    return this.passedDragons.some(isLastChapter);
  }

  isChallenge(): boolean {
    return Boolean(this.curDragon || expedition()?.obing);
  }

  isPassedDragon(chapterId: number): boolean {
    return this.passedDragons.includes(chapterId);
  }

  isGetFirstWard(chapterId: number): boolean {
    return this.fgs.includes(chapterId);
  }

  /** Whether the reward for clearing a chapter waits. */
  isFirstWardDue(chapterId: number): boolean {
    return this.isPassedDragon(chapterId) && !this.isGetFirstWard(chapterId);
  }

  getFirstWard(chapterId: number): ItemCellData[] {
    return strToCommIconRenderData(this.toArrayPair(chapterId));
  }

  toArrayPair(chapterId: number): ItemPair[] {
    return toPairList(DragonConfig.getDragonDataById(chapterId)?.firstreward);
  }

  /** Where the treasure lies from the player's cell: the direction, and the distance in words. */
  getInfoByPoint(): { name1: string; name2: string } {
    const { pos, tre } = this.curDragon ?? {};
    if (!pos || !tre) return { name1: '', name2: '' };
    const [east, south] = [tre.pv.x - pos.x, tre.pv.y - pos.y];
    return {
      name1: DIRECTIONS[Math.sign(south) + 1]![Math.sign(east) + 1]!,
      name2: TreasureConfig.getLenName(Math.max(Math.abs(east), Math.abs(south))),
    };
  }
}

export function isLastChapter(chapterId: number): boolean {
  return Number(DragonConfig.getDragonDataById(chapterId)?.nextid) === LAST;
}
