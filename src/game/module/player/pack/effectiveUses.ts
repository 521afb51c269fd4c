import { AvatarConfig } from '@/common/config/AvatarConfig';
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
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

/** Pills and wines have an effect only so often: how often they had one, and may have. */
export function limitedUses(id: number): { used: number; limit: number } | undefined {
  const row = ItemConfig.getItemData(id);
  const bag = App.ControllerManager.getControllerModel(ControllerConst.Pack);
  const limits: Record<number, () => number> = {
    [EffectType.MEDICINE]: () => bag.pillLimit(row?.quality ?? 0),
    [EffectType.SPECIALDAN]: () => toNumber(AvatarConfig.special.find({ id })?.limit),
    [EffectType.WINE]: () => AvatarConfig.getInitNumber('jiulimit'),
  };
  // A limit of 0 is none.
  const limit = limits[Number(row?.effecttype)]?.();
  return limit ? { used: bag.getUseNum(id), limit } : undefined;
}

/** How many of an item have an effect now, however many are chosen: the rest stays in the bag. */
export function effectiveUses(id: number): number {
  const limited = limitedUses(id);
  if (limited) return Math.max(0, limited.limit - limited.used);
  const row = ItemConfig.getItemData(id);
  const { Cultivation } = ControllerConst;
  const effect = Number(row?.effecttype);
  switch (effect) {
    case EffectType.FERRY:
      return Math.max(0, App.ControllerManager.getControllerModel(Cultivation).pillsNeeded(id));
    case EffectType.PACKADD:
      return App.ControllerManager.getControllerModel(ControllerConst.Pack).gridsForSale;
    case EffectType.FASHION:
      return row && isOwnedFashion(row) ? ANY : 1;
    default:
      return SINGLE_EFFECTS.includes(effect) || SINGLE_ITEMS.includes(id) ? 1 : ANY;
  }
}
