import { AvatarUtil } from '@/common/AvatarUtil';
import type { GridPos } from '@/common/map/GridPos';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { RuinsMapData } from './RuinsConst';

export interface RuinsEventRow {
  type: Numeric;
  fid: Numeric;
  name: string;
  /** Its picture while it waits, and when it is finished. */
  icon: string;
  icon2: string;
  text: string;
  /** What it brings, with a place for `value`. */
  desc: string;
  value: Numeric;
  btnlb: string;
  /** The settings of its game. */
  event: string;
}

export interface RuinsExchangeRow {
  id: Numeric;
  level: Numeric;
  /** The item, and how many one purchase brings. */
  reward: Numeric;
  value: Numeric;
  /** The limit, and its kind of `CollectType`. */
  num: Numeric;
  type: Numeric;
  dedicate: string;
}

export interface RuinsDiscountRow {
  id: Numeric;
  num: Numeric;
  discount: Numeric;
  original: string;
  dedicate: string;
}

export interface RuinsGradeRow {
  /** Its lowest and highest points. */
  under: Numeric;
  goup: Numeric;
  /** The box openings that it gives. */
  frequency: Numeric;
  evaluate: string;
}

interface QuestionRow {
  question: string;
  option: string;
}

/** The tables of the ruins. */
export class RuinsConfig extends BaseConfig {
  static readonly init = new Settings('ruins_init');
  static readonly floor = new Table<{ open: Numeric; map: string }>('ruins_floor');
  static readonly event = new Table<RuinsEventRow>('ruins_event');
  static readonly exchangeshop = new Table<RuinsExchangeRow>('ruins_exchangeshop');
  static readonly discountstore = new Table<RuinsDiscountRow>('ruins_discountstore');
  static readonly conversation = new Table<QuestionRow>('ruins_conversation');
  static readonly grade = new Table<RuinsGradeRow>('ruins_grade');
  static readonly square = new Table<Record<string, Numeric | undefined>>('ruins_square');
  static readonly buff = new Table<{ name: string }>('ruins_buff');
  static readonly adventure = new Table<QuestionRow>('ruins_adventure');
  static readonly flop = new Table<{ icon: string }>('ruins_flop');

  static get floors(): number[] {
    return this.floor.entries.map(([key]) => Number(key));
  }

  static getFloorConf(event: number | undefined, fid: number): RuinsEventRow | undefined {
    return this.event.find({ type: event, fid });
  }

  static getShopList(): RuinsExchangeRow[] {
    return this.exchangeshop.rows.filter(({ level }) => toNumber(level) <= AvatarUtil.getLv());
  }

  /** Where a floor has cells, row by row. */
  static getMapDict(fid: number): GridPos[] {
    const columns = Array.from({ length: RuinsMapData.colMax }, (_, index) => index + 1);
    return this.square
      .where('floor', fid)
      .flatMap((row) => columns.filter((x) => row[`x${x}`]).map((x) => ({ x, y: Number(row.y) })));
  }

  /** The answers of an option text, each a number and its words. */
  static readOptions(text: string | undefined, separator: string): { id: number; label: string }[] {
    return (text?.split(separator) ?? []).filter(Boolean).map((option) => {
      const [id, ...words] = option.split(',');
      return { id: Number(id), label: words.join(',') };
    });
  }
}
