import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { ItemUtils } from '@/common/ItemUtils';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { Stamp } from '@/game/module/offer/shared/OfferItem';

/** What is read in place of an offer that can't be bought. */
export const CHOOSE_ANOTHER = 3392;

const TEACHING: readonly number[] = [
  EffectType.GONG,
  EffectType.DANYAO,
  EffectType.ADEVICE,
  EffectType.LOCKATTR,
];

/** A price in tenths of its list price, with one decimal at most; nothing where there is no list price. */
export function discountOf(price: ItemPair, listPrice: ItemPair): number | undefined {
  return listPrice.v > 0 ? Math.floor((price.v * 100) / listPrice.v) / 10 : undefined;
}

/** Whether goods and price are still what the player was asked about; a toast sends him on to the others if not. */
export function isUnchanged(...pairs: [asked: ItemPair, now: ItemPair | undefined][]): boolean {
  const isSame = pairs.every(([asked, now]) => asked.k === now?.k && asked.v === now.v);
  if (!isSame) toast(CHOOSE_ANOTHER);
  return isSame;
}

/** Whether an item teaches something, and so is of use only once. */
export function isTeaching(itemId: number): boolean {
  return TEACHING.includes(Number(ItemConfig.getItemData(itemId)?.effecttype));
}

/** The stamp of such an item that the player has learned from, or holds. */
export function knownStamp(itemId: number): string | undefined {
  if (!isTeaching(itemId)) return undefined;
  if (App.ControllerManager.getControllerModel(ControllerConst.Shop).isLearnById(itemId))
    return Stamp.learned;
  return ItemUtils.getItemCount(itemId) > 0 ? Stamp.owned : undefined;
}

export function balanceLine(): Rich {
  return trRich(10634, ItemUtils.getItemCount(ItemIds.gold));
}
