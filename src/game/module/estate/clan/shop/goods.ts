import { type Stock, stockOf } from '@/common/activity/offers';
import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { getXPairs, toPair, toPairList } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import type { ClanShopRow } from '../clanRows';
import { clanModel, SHORT_OF } from '../clanScreens';

export function clanStock({ id, limit, num }: ClanShopRow): Stock {
  return stockOf({ limitType: limit, limit: num }, clanModel().clan.buy[id]);
}

/** Whether the player can pay for so many and has room for them; a toast says why not. */
export function mayBuy({ reward, dedicate }: ClanShopRow, count: number): boolean {
  const { k, v } = toPair(dedicate);
  if (ItemUtils.getItemCount(k) >= v * count)
    return !GameUtils.isFullBag(getXPairs(toPairList(reward), count));
  toast(SHORT_OF, ItemConfig.getItemName(k));
  return false;
}
