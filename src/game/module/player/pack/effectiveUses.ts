import { AvatarConfig } from '@/common/config/AvatarConfig';
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { App } from '@/framework/App';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { isOwnedFashion } from './isOwnedFashion';

const ANY = Number.POSITIVE_INFINITY;

/** Of these one is used at a time. */
const SINGLE_EFFECTS: readonly number[] = [
  EffectType.GONG,
  EffectType.DANSTOVE,
  EffectType.DANYAO,
  EffectType.ADEVICE,
  EffectType.SOULOUT,
  EffectType.FISHING,
  EffectType.FRIEND,
  EffectType.FYLY,
  EffectType.SECTJION,
  EffectType.LOCKATTR,
];
const SINGLE_ITEMS: readonly number[] = [ItemIds.RENAME, ItemIds.RESETFACE];

/** How many of an item go when so many are chosen. A grid of the bag may cost several. */
export function usedUp(id: number, chosen: number): number {
  const uses = Math.min(chosen, effectiveUses(id));
  if (Number(ItemConfig.getItemData(id)?.effecttype) !== EffectType.PACKADD) return uses;
  const price = toPair(App.ControllerManager.getControllerModel(ControllerConst.Pack).level?.cost);
  return price.k === id ? uses * price.v : 0;
}

/** How many of an item have an effect now, however many are chosen: the rest stays in the bag. */
export function effectiveUses(id: number): number {
  const row = ItemConfig.getItemData(id);
  const bag = App.ControllerManager.getControllerModel(ControllerConst.Pack);
  // A limit of 0 is none.
  const left = (limit: number) => (limit ? Math.max(0, limit - bag.getUseNum(id)) : ANY);
  const { Cultivation } = ControllerConst;
  const effect = Number(row?.effecttype);
  switch (effect) {
    case EffectType.MEDICINE:
      return left(bag.pillLimit(row?.quality ?? 0));
    case EffectType.SPECIALDAN:
      return left(toNumber(AvatarConfig.special.find({ id })?.limit));
    case EffectType.WINE:
      return left(AvatarConfig.getInitNumber('jiulimit'));
    case EffectType.FERRY:
      return Math.max(0, App.ControllerManager.getControllerModel(Cultivation).pillsNeeded(id));
    case EffectType.PACKADD:
      return bag.gridsForSale;
    case EffectType.FASHION:
      return row && isOwnedFashion(row) ? ANY : 1;
    default:
      return SINGLE_EFFECTS.includes(effect) || SINGLE_ITEMS.includes(id) ? 1 : ANY;
  }
}
