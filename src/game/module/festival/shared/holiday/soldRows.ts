import type { Numeric } from '@/framework/helpers/rewards';

/** How often a row of a table can be had. */
interface LimitedRow {
  limittype: Numeric;
  limitnum?: Numeric;
}

interface SoldRow extends LimitedRow {
  item: string;
  price?: Numeric;
}

/** A row of a table with its limit as offers name it. */
export const limited = <Row extends LimitedRow>(row: Row) => ({
  ...row,
  limitType: row.limittype,
  limit: row.limitnum ?? 0,
});

/** A row of a shop's table as its offer. */
export const asGoods = <Row extends SoldRow>(row: Row) => ({
  ...limited(row),
  price: String(row.price ?? ''),
});

/** A row of a table of packs as its offer. */
export const asPack = <Row extends SoldRow>(row: Row) => ({
  ...limited(row),
  reward: row.item,
  dedicate: String(row.price ?? ''),
});
