import { type Stock, soldOutLast, stockOf } from '@/common/activity/offers';
import { NewShopType } from '@/common/config/NewShopType';
import { type ExchangeEntry, NewShopConfig } from '@/game/module/player/shop/NewShopConfig';

export type MiracleGood = ExchangeEntry & Stock;

/** What the trial's shop trades, those that are sold out behind the others. */
export function miracleGoods(): MiracleGood[] {
  const goods = NewShopConfig.getShopListByShopId(NewShopType.MIRACLE);
  return soldOutLast(
    goods.map((good) => ({
      ...good,
      ...stockOf({ limitType: good.type, limit: good.num }, good.hasExchange),
    })),
  );
}
