import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ItemConfig } from '../config/ItemConfig';

/** Opens the details of an item, given by its id or with a count to show. Divine weapons have a screen of their own. */
export function openItemDetail(item: number | string | ItemPair): void {
  const id = typeof item === 'object' ? item.k : item;
  App.ViewManager.open(ItemConfig.isWeapon(id) ? ViewConst.WeaponDetailView : ViewConst.ItemDetail, item);
}
