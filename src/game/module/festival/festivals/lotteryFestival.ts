import { unchecked } from '@/common/activity/eventRows';
import { limitLine } from '@/common/activity/offers';
import { set } from '@/framework/module/rules';
import type { Festival } from '@/game/module/festival/shared/template/FestivalRecord';
import { stockByNumber } from '@/game/module/festival/shared/template/festivalOffers';
import { takeTasks } from '@/game/module/festival/shared/template/festivalTexts';

/** What the two oldest festivals, the divine pet and Qingming, have in common. */
export const lotteryFestival = {
  tabIds: { burst: 1, gift: 2, disciplin: 3, shop: 4 },
  keepsTabs: true,
  keepsOrder: true,
  drawKey: 'alt',
  rules: {
    alt: set.into('total'),
    ars: set.into('recharge'),
    acs: set.into('consume'),
    altGot: set.notZero.into('targets'),
    arsGot: set.notZero.into('rechargeTake'),
    acsGot: set.notZero.into('consumeTake'),
    ae: set.notZero.into('shops'),
  },
  tasks: (held, { miss, mdys }) => takeTasks(held, miss ?? mdys),
  packs: { soldOut: 'gray' },
  packStock: ({ id, limit }, { gifts }) => stockByNumber(limit, gifts[id]),
  shop: { limit: limitLine, check: unchecked },
} satisfies Partial<Festival>;
