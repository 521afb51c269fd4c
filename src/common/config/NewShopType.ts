/** The exchange shops of the currency hub, the column `shopid` of its table. */
export const NewShopType = {
  DRAGONSTOR: 1,
  ARENA: 2,
  HUANJING: 3,
  LEGION: 4,
  STAR: 5,
  FABAO: 6,
  WORLDTREE: 7,
  WJBZ: 8,
  XD: 9,
  EMPYREAN: 10,
  MIRACLE: 11,
  SUIXIANSHI: 12,
  SHENMO: 13,
  WELT: 14,
} as const;

/** The categories of the hub, the column `type`. */
export const NewTotalType = { SHOP: 1, PLAY: 2, ACT: 3, WELFARE: 4 } as const;
