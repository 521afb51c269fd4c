import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import type { BuffRow } from '@/game/module/adventure/shared/DiGongBuffSelectItem';

const USUAL_MOVE_TIME = 400;

/** A buff raises attributes (type 1), or life by an amount (2) or by a fraction. */
export type ShenmoBuffRow = BuffRow & { type: Numeric; param: Numeric };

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
  static readonly buff = new Table<ShenmoBuffRow>('shenmo_buff');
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
