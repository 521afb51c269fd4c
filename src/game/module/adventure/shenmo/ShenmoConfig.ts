import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import type { MazeBuffRow } from '@/game/module/adventure/shared/tellBuff';

const USUAL_MOVE_TIME = 400;

interface ChapterRow {
  /** The picture of its cells. */
  icon: string;
  scope1: Numeric;
  reward: string;
}

/** The tables of the demon realm. */
export class ShenmoConfig extends BaseConfig {
  static readonly init = new Settings('shenmo_init');
  static readonly chapter = new Table<ChapterRow>('shenmo_chapter');
  static readonly buff = new Table<MazeBuffRow>('shenmo_buff');
  static readonly txt = new Table<{ test: string }>('shenmo_txt');
  /** What is given for having passed chapter `value`. */
  static readonly reward = new Table<{ value: Numeric; reward: string }>('shenmo_reward');

  /** The milliseconds of one step on a staggered map. */
  static get mapMoveTime(): number {
    return this.getInitNumber('mapMoveTime') || USUAL_MOVE_TIME;
  }

  static getConfVo(chapter: number): ChapterRow | undefined {
    return this.chapter.get(chapter);
  }
}
