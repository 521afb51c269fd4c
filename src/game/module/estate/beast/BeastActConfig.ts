import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { accMul } from '@/framework/helpers/decimals';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { BeastConfig } from './BeastConfig';

interface TrialRewardRow {
  /** The talent kind of the boss. */
  type: Numeric;
  /** The damage: "low,high", or one number where there is no upper end. */
  attk: Numeric;
  reward: string;
}

interface AreaRow {
  name: string;
  icon: string;
  banner: string;
  describe: string;
  /** How many points it has. */
  resource: Numeric;
  harvest: string;
}

export interface ShopRow {
  index: Numeric;
  goods: string;
  price: string;
  type: Numeric;
  limitnum: Numeric;
}

interface RecordRow {
  /** 2 for gains, whose text takes a colour and the items. */
  type: Numeric;
  describe: string;
}

/** The tables of trial, duel and exploration. */
export class BeastActConfig extends BaseConfig {
  static readonly init = new Settings('machineplay_init');
  static readonly shilian = new Table<TrialRewardRow>('machineplay_shilian');
  static readonly robot = new Table('machineplay_robot');
  static readonly explore = new Table<AreaRow>('machineplay_explore');
  static readonly exchange = new Table<ShopRow>('machineplay_exchange');
  static readonly sjyexchange = new Table<ShopRow>('machineplay_sjyexchange');
  static readonly record = new Table<RecordRow>('machineplay_record');
  /** The blood of an unhurt beast in the exploration. The server tells shares of it. */
  static readonly sjyBeastHpMax = 100;
  /** The positions of each side as they are read: row by row, left to right. */
  static readonly myPos = [4, 1, 5, 2, 6, 3];
  static readonly enemyPos = [1, 4, 2, 5, 3, 6];

  /** Every so many seconds a hurt beast regains so much blood. */
  static get autoTreat(): { seconds: number; blood: number } {
    const { k, v } = toPair(this.getInitValue('autoTreat'), ',');
    return { seconds: k, blood: v };
  }

  static getSjyBeastHp(share: number): number {
    return accMul(share, this.sjyBeastHpMax);
  }

  /** The free challenges of the trial on a day of the week. */
  static getFreeChallenges(day: number): number {
    return toNumber(
      splitMuilt(this.getInitValue('freeChance'), '|', ',').find(([key]) => Number(key) === day)?.[1],
    );
  }

  /** The trial's boss of a talent kind. */
  static getBoss(kind: number): { tid: number; titleImg: string; iconBig: string; name: string } {
    const entry = (key: string) => this.getInitList(key)[kind - 1] ?? '';
    const tid = toNumber(entry('boss'));
    return {
      tid,
      titleImg: entry('qjImage'),
      iconBig: BeastConfig.base.get(tid)?.iconbig ?? '',
      name: entry('bossName'),
    };
  }

  /** What an area may yield. */
  static getHarvest(area: number): ItemPair[] {
    return splitMuilt(this.explore.get(area)?.harvest, ';', ',').map(([, item]) => toPair(item));
  }

  /** What it costs to repair a beast with so much blood left, or to revive one with none. */
  static getRepairCost(blood: number): ItemPair | undefined {
    if (blood <= 0) return toPair(this.getInitValue('reviveGold'));
    const missing = Math.ceil(this.sjyBeastHpMax - blood);
    const tiers = splitMuilt(this.getInitValue('treatConsume'), '|', ',');
    const tier = tiers.find(([band]) => toPair(band, '-').v >= missing);
    return tier && toPair(tier[1]);
  }
}
