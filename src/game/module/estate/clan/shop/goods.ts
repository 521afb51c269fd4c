import { type Stock, stockOf } from '@/common/activity/offers';
import { GameUtils } from '@/common/GameUtils';
import { canPay, says } from '@/common/shortage';
import { getXPairs, toPair, toPairList } from '@/framework/helpers/rewards';
import type { ClanShopRow } from '../clanRows';
import { clanModel, SHORT_OF } from '../clanScreens';

export function clanStock({ id, limit, num }: ClanShopRow): Stock {
  return stockOf({ limitType: limit, limit: num }, clanModel().clan.buy[id]);
}

/** Whether the player can pay for so many and has room for them; a toast says why not. */
export function mayBuy({ reward, dedicate }: ClanShopRow, count: number): boolean {
  const { k, v } = toPair(dedicate);
  const mayPay = canPay({ k, v: v * count }, says(SHORT_OF));
  return mayPay && !GameUtils.isFullBag(getXPairs(toPairList(reward), count));
}
