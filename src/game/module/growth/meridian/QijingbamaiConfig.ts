import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type AttributeMap, attrStrToMap } from '@/framework/helpers/attributes';
import { type ItemPair, type Numeric, toPair, toPairList } from '@/framework/helpers/rewards';

interface StageRow {
  /** The attributes of each point, counted from 1. */
  [point: `po${number}`]: string | undefined;
  /** Those of the break-through, where the stage ends with one. */
  break?: string;
  costup: Numeric;
  costbreak?: Numeric;
}

export interface GiftBag {
  oldCost: ItemPair;
  newCost: ItemPair;
  items: ItemPair[];
}

/** Where the points of a stage lie on the figure. */
export const POINTS = [
  { x: 81, y: -18 },
  { x: 108, y: 67 },
  { x: 183, y: 114 },
  { x: 45, y: 138 },
  { x: -20, y: 212 },
  { x: 64, y: 257 },
  { x: 164, y: 237 },
  { x: 139, y: 383 },
] as const;

/** The stages of the meridians, and the gift bags of their shop. */
export class QijingbamaiConfig extends BaseConfig {
  static readonly init = new Settings('meridians_init');
  static readonly points = new Table<StageRow>('meridians_points');

  /** In the order of their sale. */
  static get giftBags(): GiftBag[] {
    return this.getInitList('giftBag', '|').map((bag) => {
      const [oldCost, newCost, items] = bag.split(',');
      return { oldCost: toPair(oldCost), newCost: toPair(newCost), items: toPairList(items) };
    });
  }

  /** What the next point or break-through gives; nothing at the end. */
  static getNextAtt(stage: number | undefined, lit: number, isBroken: boolean): AttributeMap | undefined {
    const row = this.points.get(stage);
    if (!row) return undefined;
    if (lit < POINTS.length) return attrStrToMap(row[`po${lit + 1}`]);
    if (row.break && !isBroken) return attrStrToMap(row.break);
    const next = this.points.get(Number(stage) + 1);
    return next && attrStrToMap(next.po1);
  }
}
