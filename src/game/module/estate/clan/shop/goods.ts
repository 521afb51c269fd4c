import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { getXPairs, toPair, toPairList } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import type { ClanShopRow } from '../clanRows';
import { clanModel, SHORT_OF } from '../clanScreens';

/** The `limit` of goods that never sell out. */
const UNLIMITED = 1;

/** How many of a good can still be bought; nothing where there is no limit. */
export function stockOf({ id, limit, num }: ClanShopRow): number | undefined {
  return Number(limit) === UNLIMITED ? undefined : num - (clanModel().clan.buy[id] ?? 0);
}

export function isSoldOut(good: ClanShopRow): boolean {
  return (stockOf(good) ?? 1) <= 0;
}

/** Whether the player can pay for so many and has room for them; a toast says why not. */
export function mayBuy({ reward, dedicate }: ClanShopRow, count: number): boolean {
  const { k, v } = toPair(dedicate);
  if (ItemUtils.getItemCount(k) >= v * count)
    return !GameUtils.isFullBag(getXPairs(toPairList(reward), count));
  toast(SHORT_OF, ItemConfig.getItemName(k));
  return false;
}
