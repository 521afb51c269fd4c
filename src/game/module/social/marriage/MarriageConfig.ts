import { ItemUtils } from '@/common/ItemUtils';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPair, toPairList } from '@/framework/helpers/rewards';

interface GiftRow {
  /** The price, and that which is taken instead from who holds it. */
  cost: string;
  cost2: string;
  reward?: string;
  /** The picture of the house. */
  house: string;
}

export interface HouseRow {
  /** The experience that fills the level; what one step adds and costs. */
  exp: Numeric;
  add: Numeric;
  lvcost: string;
  hp: Numeric;
  def: Numeric;
  atk: Numeric;
}

/** The tables of weddings and of the couple's home. */
export class MarriageConfig extends BaseConfig {
  static readonly init = new Settings('marriage_init');
  static readonly gift = new Table<GiftRow>('marriage_gift');
  static readonly house = new Table<HouseRow>('marriage_house');
  static readonly skill = new Table<{ icon: string; name: string; desc: string }>('marriage_skill');

  /** A setting that is an item with a number. */
  static getPair(key: string): ItemPair {
    return toPair(this.getInitValue(key));
  }

  static getSkillIcon(): string {
    return this.skill.get(1)?.icon ?? '';
  }

  static getHouseValue(level: number): HouseRow | undefined {
    return this.house.get(level);
  }

  static getHouseMaxLv(): number {
    return this.house.size;
  }

  static getHouseLvcost(level: number): ItemPair {
    return toPair(this.getHouseValue(level)?.lvcost);
  }

  static getHomeIcon(grade: number): string {
    return this.gift.get(grade)?.house ?? '';
  }

  /** What a wedding costs the player now. */
  static getCost(grade: number): ItemPair {
    const { cost, cost2 } = this.gift.get(grade) ?? {};
    return toPair(cost2 && ItemUtils.isItemEnough(toPair(cost2)) ? cost2 : cost);
  }

  static getGift(grade: number): ItemPair[] {
    return toPairList(this.gift.get(grade)?.reward);
  }
}
