import { ItemUtils } from '@/common/ItemUtils';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { ShopRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { SeasonRankRow } from '@/game/module/festival/shared/season/SeasonRankView';

const MATERIALS = [1, 2, 3, 4, 5];

/** What falls while the seconds left lie in a band: "60,51". */
export interface SnowRow extends Versioned {
  time: string;
  snowball: Numeric;
  snowflake: Numeric;
}

/** A stage of the snowman: how many materials it takes in all, and what it brings. */
export interface SnowmanRow extends Versioned {
  num: Numeric;
  reward?: string;
}

/** The tables of the winter event. */
export class WarmActConfig extends BaseConfig {
  static readonly init = new Settings('winter_init');
  static readonly sign = new Table<SignInRow>('winter_sign');
  static readonly game = new Table<SnowRow>('winter_game');
  static readonly gift = new Table<PresentRow>('winter_gift');
  static readonly shop = new Table<ShopRow>('winter_shop');
  static readonly sonwman = new Table<SnowmanRow>('winter_sonwman');
  static readonly rank = new Table<SeasonRankRow>('winter_rank');

  /** The points of a second survived, of a heart left and of a snowflake caught. */
  static get rates(): number[] {
    return [1, 2, 3].map((place) => toNumber(this.getInitList(`exchange${place}`, ':')[1]));
  }

  /** The items that the snowman is built of. */
  static getSnowmanItemList(): string[] {
    return this.#materials.map(([item = '']) => item);
  }

  /** The id of the text about a material. */
  static getSnowmanI18Id(itemId: Numeric): number | undefined {
    const material = this.#materials.find(([item]) => Number(item) === Number(itemId));
    return material && toNumber(material[2]);
  }

  /** The place of the first material that the player holds, or else of the first of all. */
  static getIndex(): number {
    return Math.max(
      0,
      this.getSnowmanItemList().findIndex((item) => ItemUtils.getItemCount(item) > 0),
    );
  }

  static get #materials(): string[][] {
    return MATERIALS.map((place) => this.getInitList(`snowman${place}`));
  }
}
