import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { type PackStyle, packRow } from '@/common/activity/packRows';
import { number, pair, rows, text } from '@/common/activity/readers';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommGiftItemData } from '@/common/label/CommGiftItem';
import { canPay, helps } from '@/common/shortage';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { ServerBody } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';

const TEXTS = { left: 11315, soldOut: 11316, short: 10861, mailed: 640 };
const NAME = '寻宝礼包';
/** What `bom` says when gains have found no room. */
const MAILED = 2;

/** How often each pack was bought: those for items by their place, those for money by their product. */
export const packState = {
  cBuy: {} as Record<string, number>,
  sBuy: {} as Record<string, number>,
};

export const itemPacks = rows({ price: pair, reward: text, limit: number });
export const moneyPacks = rows({ pid: text, limit: number, reward: text });

interface Hunt extends Pick<ActivityBaseModel, 'isEnd' | 'isDark'> {
  state: typeof packState;
  texts: { rank: ReturnType<typeof itemPacks>; more: ReturnType<typeof moneyPacks> };
}

/** The packs of a hunt, first those for items. `buy` gets the place and the price of one that the player can take. */
export function huntPackRows(hunt: Hunt, buy: (index: number, price: ItemPair) => void): CommGiftItemData[] {
  const { state, texts } = hunt;
  const forItems = texts.rank.map(({ price, reward, limit }, id) => {
    const pack = { id, name: NAME, type: 1, dedicate: `${price.k}:${price.v}`, reward };
    return packRow({ ...pack, ...stock(limit, state.cBuy[id]) }, () => buy(id, price), {
      ...STYLE,
      glows: () => ItemUtils.isItemEnough(price),
      // A price that is short is told of before a bag that is full.
      checksBag: false,
      check: (cost) => canPay(cost, helps(TEXTS.short)) && !GameUtils.isFullBag(reward),
    });
  });
  const forMoney = texts.more.map(({ pid, reward, limit }) => {
    const pack = { id: pid, name: NAME, type: 2, dedicate: pid, reward };
    return packRow({ ...pack, ...stock(limit, state.sBuy[pid]) }, () => {}, { ...STYLE, event: hunt });
  });
  return [...forItems, ...forMoney];
}

/** Shows what a pack has brought, for items or money, and tells of gains that were mailed. A draw shows its own. */
export function tellGains({ ob, cBuy, sBuy, bom }: ServerBody, isDraw: boolean): void {
  if (ob && (cBuy || sBuy) && !isDraw) services.showItems(ob);
  if (bom === MAILED) toast(TEXTS.mailed);
}

const STYLE: PackStyle = {
  soldOut: 'gray',
  limit: ({ left, limit }) => trRich(left ? TEXTS.left : TEXTS.soldOut, left, `/${limit}`),
};

function stock(limit: number, bought = 0) {
  const left = Math.max(0, limit - bought);
  return { limit, left, isSoldOut: left === 0 };
}
