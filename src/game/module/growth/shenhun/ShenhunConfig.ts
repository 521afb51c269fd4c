import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type AttributeRow, attributeRows } from '@/framework/helpers/attributes';
import { initAwards, type RankAward } from '@/framework/helpers/awards';
import { type ItemPair, type Numeric, toNumber } from '@/framework/helpers/rewards';

interface PointsRow {
  id: number;
  /** What leads to this level: for the positions 1 to 4, and 5 to 8. */
  cost1: Numeric;
  cost2: Numeric;
  /** What this level adds to a position. */
  [column: `po${number}`]: string;
}

export const POSITIONS = [1, 2, 3, 4, 5, 6, 7, 8];
const FIRST_DEAR = 5;

/** The tables of the divine soul. */
export class ShenhunConfig extends BaseConfig {
  static readonly init = new Settings('soul_init');
  static readonly points = new Table<PointsRow>('soul_points');

  /** The gift packs in the order of their sale: `rank1` is the product, `rank2` what the pack is worth. */
  static get datas(): RankAward[] {
    return initAwards(this.getInitValue('giftBag'));
  }

  static getConfVo(level: number): PointsRow | undefined {
    return this.points.get(level);
  }

  /** What leads a position to a level. */
  static costOf(level: number, position: number): ItemPair | undefined {
    const row = this.getConfVo(level);
    return (
      row && { k: this.getInitNumber('itemUp'), v: toNumber(position < FIRST_DEAR ? row.cost1 : row.cost2) }
    );
  }

  /** The sum of the n-th attribute of a position, from 0, over all levels up to this one. */
  static getAttrValue(level: number, position: number, n: number): number {
    let sum = 0;
    for (let lv = 1; lv <= level; lv++) {
      sum += Math.trunc(attributeRows(this.getConfVo(lv)?.[`po${position}`])[n]?.v ?? 0);
    }
    return sum;
  }

  /** All that a position gives at a level; nothing for a level that there isn't. */
  static totals(level: number, position: number): AttributeRow[] | undefined {
    const row = this.getConfVo(level);
    return (
      row &&
      attributeRows(row[`po${position}`]).map(({ k }, n) => ({ k, v: this.getAttrValue(level, position, n) }))
    );
  }
}
