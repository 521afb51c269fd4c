import { ViewConst } from '@/framework/ids/ViewConst';
import { ShopType } from '../config/ShopType';
import { enter } from '../gates';
import type { ActivityBaseModel } from './ActivityBaseModel';

/** Leads to where the player recharges or spends for an event, unless he learns that it is too late. */
export function toStore(event: Pick<ActivityBaseModel, 'isEnd'>, tab: number = ShopType.CZ): void {
  if (!event.isEnd(true)) enter(ViewConst.Shop, tab);
}
