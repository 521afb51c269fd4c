import type { CellMap } from '@/common/map/CellMap';
import { MapPosType } from '@/common/map/MapPosType';
import { type IconRow, type MapPosVo, type MapRow, readMapRows } from '@/common/map/readMapRows';
import { lastTierOf, type RewardState, rewardStateOf } from '@/common/map/rewardTiers';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { MapConst } from './DragonConst';
import { expedition } from './expedition';

export interface ChapterRow {
  id: Numeric;
  /** -1 for the last chapter. */
  nextid: Numeric;
  name: string;
  /** Its pictures: the title of the map, the card, the popup, the field of its fights. */
  nameimg: string;
  icon: string;
  bgimg: string;
  bgfighting?: string;
  /** The ground of its map, where it has one of its own. */
  bgmap?: string;
  /** The food that a step costs. */
  cost: Numeric;
  /** How strong the player should be. */
  rec: Numeric;
  desc: string;
  firstreward?: string;
}

interface SecretRow {
  /** 1 or another: it chooses the word on the button that accepts. */
  type: Numeric;
  name: string;
  des: string;
}

const USUAL_STEP_TIME = 300;

/** The tables of the chapter dungeon. */
export class DragonConfig extends BaseConfig {
  static readonly init = new Settings('dragon_init');
  static readonly chapter = new Table<ChapterRow>('dragon_chapter');
  static readonly map = new Table<MapRow>('dragon_map');
  static readonly icon = new Table<IconRow>('dragon_icon');
  static readonly des = new Table<SecretRow>('dragon_des');
  static readonly soulOut = new Settings('outofbody_init');

  /** The milliseconds of a step, on this map and on several others. */
  static get mapMoveTime(): number {
    return this.getInitNumber('mapMoveTime', USUAL_STEP_TIME);
  }

  static getDragonDataById(chapterId: Numeric | undefined): ChapterRow | undefined {
    return this.chapter.get(chapterId);
  }

  /** What a run brings after so many. The runs of an expedition that don't count put the next tier off. */
  static getDragonRewardState(count: number): RewardState {
    const tier = rewardStateOf(this.getInitValue('rewardTime'), count);
    if (tier.leftTimes === undefined) return tier;
    return { ...tier, leftTimes: tier.leftTimes + (expedition()?.obing?.pos ?? 0) };
  }

  static getDragonChallengeLimit(): number {
    return lastTierOf(this.getInitValue('rewardTime'));
  }

  /** What lies on a chapter's map. Where fate waits, the player sees an empty cell. */
  static getMapDict(chapterId: Numeric): CellMap<MapPosVo> {
    const cells = readMapRows(this.map, chapterId, MapConst.colMax);
    for (const [cell, { posType }] of cells.entries) if (posType === MapPosType.fate) cells.take(cell);
    return cells;
  }
}
