import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

export interface TrialChapter {
  id: number;
  name: string;
  /** Its banner. */
  resource: string;
}

/** Ids grow from stage to stage, across the chapters. */
export interface TrialStage {
  id: number;
  chapter: number;
  /** Its place in the chapter, from 1. */
  point: number;
  next?: number;
  /** The head and the figure of its boss. */
  icon: string;
  model: Numeric;
  firstaward: string;
  award: string;
}

interface GoodsRow {
  index: number;
  /** The kind of its limit. */
  type: Numeric;
  goods: string;
  price: string;
  limitnum: Numeric;
  /** The stage that opens it. */
  unlock: number;
}

/** The tables of the team trial. */
export class TrialConfig extends BaseConfig {
  static readonly init = new Settings('trial_init');
  static readonly chapter = new Table<TrialChapter>('trial_chapter');
  static readonly trial = new Table<TrialStage>('trial_trial');
  static readonly shop = new Table<GoodsRow>('trial_shop');

  static getCardList(chapterId: number): readonly TrialStage[] {
    return this.trial.where('chapter', chapterId);
  }

  static getTrialConf(chapterId: number, point: number | undefined): TrialStage | undefined {
    return this.getCardList(chapterId).find((stage) => stage.point === point);
  }

  /** The stage of an id. */
  static getNowChapter(stageId: number | undefined): TrialStage | undefined {
    return this.trial.get(stageId);
  }

  static getNext(stageId: number): TrialStage | undefined {
    return this.trial.get(this.trial.get(stageId)?.next);
  }

  /** The stage to show first. It may lie in another chapter: screens then take the one with the same `point`. */
  static getDefaultConf(chapterId: number, now: number): TrialStage | undefined {
    if (!now) return this.getCardList(1)[0];
    const next = this.getNext(now);
    return next?.chapter === chapterId ? next : this.trial.get(now);
  }
}
