/*
 * Takes the piece of clothing from an item's parameter and asks the wardrobe; without a fashion
 * model nothing counts as owned.
 */
import type { ItemRow } from '@/common/config/ItemConfig';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';

export function isOwnedFashion({ param }: ItemRow): boolean {
  return App.ControllerManager.getControllerModel(ControllerConst.Fashion)?.isHave(toNumber(param)) ?? false;
}
