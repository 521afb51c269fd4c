import type { CellMap } from '@/common/map/CellMap';
import type { GridPos } from '@/common/map/GridPos';
import { type IconRow, type MapPosVo, type MapRow, readMapRows } from '@/common/map/readMapRows';
import { lastTierOf, type RewardState, rewardStateOf } from '@/common/map/rewardTiers';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPair } from '@/framework/helpers/rewards';
import { ImmMapPosType, ImmortalMapConst } from './ImmortalConst';

/** A step of a story: who speaks what, and how it reads as a choice. */
export interface StoryRow {
  icon: string;
  name: string;
  des: string;
  option: string;
  /** 5 for the choice that only leaves. */
  type: Numeric;
}

export interface ChapterRow {
  name: string;
  /** -1 for the last chapter. */
  nextid: Numeric;
  /** Its pictures: the title, the ground, the field of its fights; the clip over the ground. */
  nameimg: string;
  bgimg: string;
  bgfighting?: string;
  bgeffect?: string;
}

/** The tables of the ascension. */
export class ImmortalConfig extends BaseConfig {
  static readonly init = new Settings('immortal_init', '未配置');
  static readonly base = new Table<StoryRow>('immortal_base');
  static readonly map = new Table<MapRow>('immortal_map');
  static readonly chapter = new Table<ChapterRow>('immortal_chapter');
  /** What is asked at the gate; the answers are joined by "|". */
  static readonly question = new Table<{ desc: string; option: string }>('immortal_question');
  /** The lines with which the chapters begin. */
  static readonly opening = new Table<{ chapter: Numeric; desc: string }>('immortal_opening');
  static readonly icon = new Table<IconRow>('immortal_icon');

  static getChapterDataById(chapterId: Numeric | undefined): ChapterRow | undefined {
    return this.chapter.get(chapterId);
  }

  static getTicketPrice(): ItemPair {
    return toPair(this.getInitValue('cost'));
  }

  static getDragonRewardState(count: number): RewardState {
    return rewardStateOf(this.getInitValue('rewardTime'), count);
  }

  static getDragonChallengeLimit(): number {
    return lastTierOf(this.getInitValue('rewardTime'));
  }

  static getMapDict(chapterId: Numeric): CellMap<MapPosVo> {
    return readMapRows(this.map, chapterId, ImmortalMapConst.colMax);
  }

  static getMapEnter(chapterId: Numeric): GridPos | undefined {
    const { entries } = this.getMapDict(chapterId);
    return entries.find(
      ([{ y }, { posType }]) => y <= ImmortalMapConst.rowMax && posType === ImmMapPosType.enter,
    )?.[0];
  }
}
