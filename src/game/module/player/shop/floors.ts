import type { ShopVo } from './ShopVo';

type Floors = Readonly<Record<number, readonly Pick<ShopVo, 'discount'>[]>>;

/** What leads from a floor of a store to the one above. */
interface Stairs {
  floor: number;
  /** The level that opens each floor. */
  levels: Readonly<Record<number, number>>;
  stock: Floors;
  role: { l?: number; r?: number };
  /** Who has paid so much goes up whatever his level. */
  toll?: number;
}

/** Whether the player can go up, or the level that he lacks; neither where there is no floor above. */
export function wayUp({ floor, levels, stock, role, toll = Number.POSITIVE_INFINITY }: Stairs): {
  isOpen: boolean;
  lacks?: number;
} {
  const level = levels[floor + 1];
  if (level === undefined || !stock[floor + 1]?.length) return { isOpen: false };
  const isOpen = (role.l ?? 0) >= level || (role.r ?? 0) >= toll;
  return isOpen ? { isOpen } : { isOpen, lacks: level };
}

/** Whether something on these floors is sold for less during the discount event. */
export function hasDiscount(stock: Floors, from: number, to: number): boolean {
  return Object.entries(stock).some(
    ([floor, goods]) =>
      Number(floor) >= from && Number(floor) <= to && goods.some(({ discount }) => discount),
  );
}

/** The goods of a floor as they are listed: first those with a place of their own. */
export function inOrder<Goods extends Pick<ShopVo, 'gType' | 'sort' | 'itemId'>>(
  goods: readonly Goods[],
): Goods[] {
  const isPlaced = ({ gType }: Goods) => gType === 1;
  return [
    ...goods.filter(isPlaced).sort((one, other) => one.sort - other.sort),
    ...goods.filter((entry) => !isPlaced(entry)).sort((one, other) => one.itemId - other.itemId),
  ];
}
