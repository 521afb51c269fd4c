import { CultivationConfig } from '@/common/config/CultivationConfig';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber, toPairList } from '@/framework/helpers/rewards';

export interface BuildRow {
  name: string;
  des: string;
  /** The role level that it takes. */
  open: number;
  req: string;
}

/** A recipe of alchemy or a drawing of forging. */
export interface RecipeRow {
  id: number;
  name: string;
  item: number;
  /** The materials of one product. */
  req: string;
  lv: number;
  /** The tier of a pill. */
  quality?: number;
  /** 1 for alchemy. */
  type: number;
}

export interface StoveRow {
  id: number;
  ne: string;
  icon: string;
  lv: number;
  /** The item that grants it. */
  item: number;
  /** One of `Furnace`. */
  type: number;
}

export interface BookRow {
  id: number;
  name: string;
  icon: string;
  /** One of `BookTab`. */
  type: number;
  /** The years that one reading takes. */
  time: number;
  /** "comprehension,cultivation": what a reading brings, and what a stage does. */
  every: string;
  stage: string;
  desc: string;
}

export interface WineRow {
  id: number;
  /** One of `WineType`. */
  type: number;
  /** "item:count". */
  item: string;
  req: string;
}

export interface WineShopRow {
  id: number;
  item: string;
  price: string;
}

/** How far a book has been read; one that is read through has no counts. */
export interface ReadProcess {
  stage: number;
  curNum?: number;
  tarNum?: number;
  isFinish: boolean;
}

export class ProductConfig extends BaseConfig {
  static readonly init = new Settings('production_init');
  static readonly build = new Table<BuildRow>('production_build');
  /** The percentage of success by how many levels a recipe stands above its stove. */
  static readonly level = new Table<{ id: number; success: number }>('production_level');
  static readonly alchemy = new Table<RecipeRow>('production_alchemy');
  static readonly forge = new Table<RecipeRow>('production_forge');
  static readonly readlv = new Table<{ readattri: Numeric; readexp: number }>('production_readlv');
  static readonly read = new Table<BookRow>('production_read');
  static readonly stove = new Table<StoveRow>('production_stove');
  static readonly wine = new Table<WineRow>('production_wine');
  static readonly wineshop = new Table<WineShopRow>('production_wineshop');
  static readonly lovers = new Table('production_lovers');
  static readonly alclv = new Table<{ alchemyexp: number }>('production_alclv');
  static readonly frglv = new Table<{ forgeexp: number }>('production_frglv');

  /** Milliseconds of a year of research or reading. */
  static get yearLength(): number {
    return CultivationConfig.getInitNumber('baseTime') * 1000;
  }

  static getBuildConfById(buildId: number): BuildRow | undefined {
    return this.build.get(buildId);
  }

  /** The percentage of success at a difference of levels. Below the table its first row holds, above it none succeeds. */
  static getSuccByLv(difference: number): number {
    const rows = [...this.level.rows].sort((a, b) => a.id - b.id);
    return toNumber(rows.find(({ id }) => id >= difference)?.success);
  }

  /** The wines of a type, by id. */
  static getWineListByType(type: number): readonly WineRow[] {
    return this.wine.where('type', type);
  }

  static getReadStageName(stage: number): string {
    return this.getInitList('readStage')[stage - 1] ?? String(stage);
  }

  static getReadProcess(readings: number): ReadProcess {
    const stages = toPairList(this.getInitValue('readNum'));
    let curNum = readings;
    for (const { k: stage, v: tarNum } of stages) {
      if (curNum < tarNum) return { stage, curNum, tarNum, isFinish: false };
      curNum -= tarNum;
    }
    return { stage: stages.length + 1, isFinish: true };
  }
}
