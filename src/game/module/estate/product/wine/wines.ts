/*
 * Holds what the wine views share: the guarded request to brew and the count of drinks. Both read
 * the models afresh at each call and keep no state.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { GameUtils } from '@/common/GameUtils';
import { canPay, says } from '@/common/shortage';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import type { WineRow } from '../ProductConfig';
import { WineType } from '../ProductConst';
import { production } from '../production';

const NO_MORE_NORMAL = 43;
const NO_MORE_SUPER = 44;
const SHORT = 42;

/** Brews a wine once, or tells why not. */
export function brew({ id, type, item, req }: WineRow): void {
  // Bag, allowance and materials are checked in this order, and the request goes out only if all
  // three pass. The first failure ends the matter, so the later checks add no message of their
  // own.
  if (GameUtils.isFullBag(item)) return;
  if (production().getWineCanMake(Number(type)) <= 0)
    toast(Number(type) === WineType.normal ? NO_MORE_NORMAL : NO_MORE_SUPER);
  else if (canPay(req, says(SHORT))) applyFunc(ProtoType.PRODUCT_WINE_REQ, id);
}

/** How often the player has drunk a wine, and how often he may. */
export function drinksOf(itemId: number): { used: number; limit: number } {
  // The count belongs to the item, while the limit is a single setting that holds for every wine
  // alike.
  const used = App.ControllerManager.getControllerModel(ControllerConst.Pack).getUseNum(itemId);
  return { used, limit: AvatarConfig.getInitNumber('jiulimit') };
}
