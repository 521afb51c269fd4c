/*
 * Answers what houses and workers cost, hold and yield, out of the game's tables and settings. The
 * getters for houses go through one map from house id to its level table, item and food setting,
 * and those that need a level share #row. An unknown house or level gives undefined there, and the
 * getters of numbers hand that to toNumber.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { toNumber } from '@/framework/helpers/rewards';
import { HouseVoIds } from './CaveConst';

/** A house at one of its levels. */
interface HouseRow {
  capacity: number;
  workernum: number;
  /** The wood that the next level takes. */
  reqwood: number;
}

interface HouseKind {
  levels: Table<HouseRow>;
  item: number;
  /** The setting that says how much food one of its workers eats in a cycle. */
  eats?: string;
}

export class ResourceConfig extends BaseConfig {
  static readonly init = new Settings('resource_init');
  /** What the first, second ... worker costs, as "item:count". */
  static readonly hire = new Table<{ cost: string }>('resource_hire');
  static readonly stone = new Table<HouseRow>('resource_stone');
  static readonly food = new Table<HouseRow>('resource_food');
  static readonly wood = new Table<HouseRow>('resource_wood');
  static readonly iron = new Table<HouseRow>('resource_iron');

  /**
   * Static fields are initialised in the order in which they are written, and `this` is the class
   * here. The four tables must therefore stay above this map, or its levels would be undefined.
   */
  static readonly #houses: Readonly<Record<number, HouseKind>> = {
    [HouseVoIds.stone]: { levels: this.stone, item: ItemIds.stone, eats: 'stoneCost' },
    [HouseVoIds.food]: { levels: this.food, item: ItemIds.food },
    [HouseVoIds.wood]: { levels: this.wood, item: ItemIds.wood, eats: 'woodCost' },
    [HouseVoIds.iron]: { levels: this.iron, item: ItemIds.iron, eats: 'ironCost' },
  };

  static getHireData(count: number): { cost: string } | undefined {
    return this.hire.get(count);
  }

  /** What the workers of a house use up. */
  static getCostIdByHouse(houseId: number): number | undefined {
    return houseId === HouseVoIds.food ? undefined : ItemIds.food;
  }

  /**
   * The fields have no `eats`, so their workers cost 0. With one worker there and one in the woods
   * who eats 2, the cave's sum is 0 + 2.
   */
  static getCostNumByHouse(houseId: number): number {
    const setting = this.#houses[houseId]?.eats;
    return setting ? this.getInitNumber(setting) : 0;
  }

  static getCreateIdByHouse(houseId: number): number | undefined {
    return this.#houses[houseId]?.item;
  }

  static getCapacityByHouse(houseId: number, level: number): number {
    return toNumber(this.#row(houseId, level)?.capacity);
  }

  static getWorkerMaxByHouse(houseId: number, level: number): number {
    return toNumber(this.#row(houseId, level)?.workernum);
  }

  /**
   * Going from level 3 to 4 reads row 3.
   */
  static getWoodCostByUpLv(houseId: number, level: number): number {
    return toNumber(this.#row(houseId, level)?.reqwood);
  }

  /**
   * The highest level is the one without a next row, so adding a row to the table is enough to
   * raise the limit. An unknown house has no rows and counts as fully raised.
   */
  static getIsHouseMaxLv(houseId: number, level: number): boolean {
    return !this.#row(houseId, level + 1);
  }

  static #row(houseId: number, level: number): HouseRow | undefined {
    return this.#houses[houseId]?.levels.get(level);
  }
}
