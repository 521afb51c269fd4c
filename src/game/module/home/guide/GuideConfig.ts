import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** A step of the tutorial. */
export interface GuideRow {
  step: number;
  /** What is done is kept by group. */
  group: number;
  nextstep?: number;
  /** The screen that it belongs to; without one it shows over whatever is open. */
  viewid?: number;
  /** What the finger points at; without one any tap will do. */
  fingerid?: number;
  /** What the player reads. */
  tip?: string;
  /** 1: all around is dark. */
  shadow?: Numeric;
  /** The round hole in the dark: its size, and its distance from the middle of what the finger points at. */
  circlescale?: Numeric;
  circleoffsetx?: Numeric;
  circleoffsety?: Numeric;
}

export class GuideConfig extends BaseConfig {
  static readonly base = new Table<GuideRow>('guide_base');

  static getGuideData(step: number | undefined): GuideRow | undefined {
    return this.base.get(step);
  }

  /** The step of the same group that leads to this one. */
  static getPrevStepId(step: number): number | undefined {
    const group = this.base.get(step)?.group;
    return this.base.where('nextstep', step).find((row) => row.group === group)?.step;
  }
}
