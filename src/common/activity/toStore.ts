import { ViewConst } from '@/framework/ids/ViewConst';
import { ShopType } from '../config/ShopType';
import { enter } from '../gates';
import type { ActivityBaseModel } from './ActivityBaseModel';

/** Leads to where the player recharges or spends for an event. Once that is over nothing counts any more, and he learns so. */
export function toStore(event: Pick<ActivityBaseModel, 'isEnd'>, tab: number = ShopType.CZ): void {
  if (!event.isEnd(true)) enter(ViewConst.Shop, tab);
}
