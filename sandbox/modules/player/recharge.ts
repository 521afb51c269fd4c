import { defineSandbox } from '@sandbox/module';
import type { Product } from '@/common/products';
import { RechargeType } from '@/game/module/player/recharge/RechargeType';

interface Role {
  /** The premium currency, what was paid so far, and the products bought at least once. */
  xs: number;
  r?: number;
  fr?: number[];
}

/** The price, the currency that it buys, and what the first purchase brings besides. */
const sums: [price: number, recharge: number, bonus: number][] = [
  [6, 60, 60],
  [30, 300, 300],
  [68, 680, 680],
  [128, 1280, 1280],
  [328, 3280, 3280],
  [648, 6480, 6480],
];

const products: Product[] = [
  ...sums.map(([price, recharge, fr], index) => ({
    id: index + 1,
    name: `${recharge}仙石`,
    price,
    money: price,
    recharge,
    countID: `game.gold.${price}`,
    gsi: `gold${price}`,
    type: 1,
    onShop: 1,
    order: index + 1,
    icon: `sc_gold_heap${index + 1}_png`,
    fr,
    fm: 'sc_first_coin_png',
  })),
  { id: 21, name: '月卡', price: 30, money: 30, recharge: 300, type: RechargeType.monthCard },
  { id: 22, name: '终身卡', price: 98, money: 98, recharge: 980, type: RechargeType.forverCard },
  { id: 112, name: '侍女卡', price: 18, money: 18, recharge: 180 },
];

/** A product of the store itself, whose price counts as recharged. */
export function storeProduct(productId: string): Product | undefined {
  return products.find(({ id }) => String(id) === productId);
}

/** What is sold for money. The first purchase of each product counts double. */
export default defineSandbox({
  unsent: { 'Product.mainType': 'the store adds it' },
  replies: {
    // A module that sells something for money brings it as a row of `sandbox_product`, and delivers it in `paid`.
    AVATAR_RECHARGE_LOAD_REQ: (_request, _state, { tables }) => ({
      body: { rvs: [...products, ...Object.values(tables.sandbox_product ?? {})] },
    }),
  },
  paid: (productId, _state, player) => {
    const product = storeProduct(productId);
    if (!product) return undefined;
    const role = player.stateOf<Role>('avatar');
    const known = role.fr ?? [];
    const id = Number(product.id);
    const bonus = known.includes(id) ? 0 : Number(product.fr ?? 0);
    role.xs += Number(product.recharge) + bonus;
    role.r = (role.r ?? 0) + Number(product.price);
    role.fr = [...new Set([...known, id])];
    return { AVATAR_UPDATE_PUSH: { xs: role.xs, r: role.r, fr: role.fr } };
  },
  texts: { 9208: '订单没有创建成功，请稍后再试' },
  pictures: {
    'sc_gold_heap*_png': {
      icon: [
        'copper-coins',
        'coins',
        'coins-pile',
        'gold-bar',
        'gold-stack',
        'shiny-purse',
        'open-treasure-chest',
        'gold-mine',
      ],
    },
    sc_first_coin_png: { kind: 'coin', icon: 'gold-bar', size: [26, 26] },
  },
});
