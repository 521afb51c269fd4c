import { AvatarUtil } from '@/common/AvatarUtil';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';

/** What is unlocked with an item: the expedition itself, shorter runs, and the sale of loot. */
export type SoulFeature = 'soulOut' | 'tourism' | 'sell';

/** The tables of the soul expedition. */
export class SoulOutConfig extends BaseConfig {
  static readonly init = new Settings('outofbody_init', '未配置');
  static readonly level = new Table<{ level: Numeric; top: Numeric }>('outofbody_level');
  static readonly obody = new Table<{ food: string }>('outofbody_obody');

  /** The tries that the player's level gives. */
  static getExploreTimes(): number {
    return toNumber(this.level.rows.findLast(({ level }) => toNumber(level) <= AvatarUtil.getLv())?.top);
  }

  static getExploreMapInfoById(chapterId: Numeric | undefined): { food: string } | undefined {
    return this.obody.get(chapterId);
  }

  static getUnlock(feature: SoulFeature): { itemId: number; cost: ItemPair } {
    const [itemId, cost] = this.getInitList(feature);
    return { itemId: toNumber(itemId), cost: toPair(cost) };
  }
}
