import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPair } from '@/framework/helpers/rewards';

export interface GiftRow {
  index: Numeric;
  name: string;
  img: string;
  limit: Numeric;
  /** One of `GiftType`; it says which of the two prices counts. */
  gifttype: Numeric;
  cost?: string;
  recharge?: Numeric;
  reward: string;
}

export interface Task {
  id: Numeric;
  target: Numeric;
  reward: string;
  /** The points that it brings towards the fireworks. */
  happy: Numeric;
  /** The jump to where it is done. */
  connect: Numeric;
  txt: string;
}

/** A total of recharging or spending, under the number of its tier. */
export interface TierRow {
  target: Numeric;
  reward: string;
}

export interface MonsterRow {
  /** What it says, by the id of the talk: "1,…|2,…". */
  tip: string;
  lv: Numeric;
  image: string;
  /** How the fight went, without a shield and with one. */
  describe1: string;
  describe2: string;
}

export interface GoalRow {
  /** The kills from which it holds, and those at which the next begins: "10,30". */
  num: string;
  reward: string;
}

export interface ShopRow {
  id: Numeric;
  reward: string;
  dedicate: string;
  /** The limit, and its `CollectType`. */
  num: Numeric;
  type: Numeric;
}

export interface CardRow extends Omit<ShopRow, 'id'> {
  /** 1 for the full set at the top of the screen, 2 for the list. */
  show: Numeric;
}

/** The tables of the new-year event. */
export class NewyearConfig extends BaseConfig {
  static readonly init = new Settings('newyear_init');
  static readonly gift = new Table<GiftRow>('newyear_gift');
  static readonly task = new Table<Task>('newyear_task');
  static readonly recharge = new Table<TierRow>('newyear_recharge');
  static readonly consume = new Table<TierRow>('newyear_consume');
  static readonly fireworks = new Table<{ reward: string }>('newyear_fireworks');
  static readonly map = new Table<MonsterRow>('newyear_map');
  static readonly goal = new Table<GoalRow>('newyear_goal');
  static readonly card = new Table<CardRow>('newyear_card');
  static readonly shop = new Table<ShopRow>('newyear_shop');

  /** A setting that is an item with its count. */
  static getInitPair(key: 'subscribe' | 'entryCost' | 'cost' | 'defenseCost'): ItemPair {
    return toPair(this.getInitValue(key));
  }

  /** What a monster says to who steps on its cell. */
  static getMonsterTxt({ tid, talk }: { tid: Numeric; talk: Numeric }): string {
    const lines = (this.map.get(tid)?.tip ?? '').split('|').map((line) => line.split(','));
    return lines.find(([id]) => id === String(talk))?.[1] ?? '';
  }
}
