import { fields, list, number, pair, rows, text } from '@/common/activity/readers';
import { tierRows } from '@/common/activity/tiers';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { toPair } from '@/framework/helpers/rewards';

export interface PassLevelRow {
  /** The season that it belongs to. */
  ver: Numeric;
  level: Numeric;
  /** The experience from here to the next level. */
  exp: Numeric;
  /** The reward for all, and that for who holds the privilege; "0" is none. */
  award: string;
  exaward: string;
}

interface PassTaskRow {
  id: Numeric;
  /** Its tab, one of `VolumeType`. */
  belong: Numeric;
  /** Tasks of one tab and one mode follow each other. */
  mode: Numeric;
  count: Numeric;
  reward: string;
  txt2: string;
  connect?: Numeric;
}

/** The tabs of the season pass. */
export const VolumeType = { volume: 0, dayTask: 1, weekTask: 2, sportTask: 3 } as const;

/** The tables of the season pass. */
export class VolumeActConfig extends BaseConfig {
  static readonly init = new Settings('volume_init', '');
  static readonly level = new Table<PassLevelRow>('volume_level');
  static readonly task = new Table<PassTaskRow>('volume_task');

  /** The product that is the privilege. */
  static getGoodsId(): string {
    return this.getInitValue('goodsId');
  }

  /** The experience that comes with it. */
  static getGiveExp(): ItemPair {
    return toPair(this.getInitValue('giveExp'));
  }

  /** What so much experience costs: `buyExp` says how many of `buyItem` buy how much. */
  static getExpPrice(exp: number): ItemPair {
    const { price, gives } = fields({ price: number, gives: number }, ':')(this.getInitValue('buyExp'));
    return { k: this.getInitNumber('buyItem'), v: Math.ceil((exp * price) / (gives || 1)) };
  }

  /** How many times over a level pays. */
  static getNLevel(level: number): number {
    return list(pair, ',')(this.getInitValue('doubleLevel')).find(({ k }) => k === level)?.v ?? 1;
  }

  static getBtnList(): { id: number; name: string; icon: string }[] {
    return rows(
      { name: text, icon: text },
      ',',
      ':',
    )(this.getInitValue('icon')).map((tab, id) => ({ ...tab, id }));
  }

  /** The boxes of the day's points. */
  static getBoxes(): ReturnType<typeof tierRows> {
    return tierRows(this.getInitValue('gradeReward'));
  }
}
