/*
 * Lists the goods of the one store whose id it was opened with, and the player's currencies beside
 * them.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { DragonadvConfig } from './DragonadvConfig';
import type { DragonadvModel } from './DragonadvModel';

/** A store that sells for the currencies of the map adventure. */
export class DragonadvStoreView extends skinned(BaseView<DragonadvModel>, 'DragonadvStoreSkin') {
  #storeId = 0;

  override open(storeId: number): void {
    this.setResGp('release_store');
    super.open(storeId);
    this.#storeId = storeId;
  }

  override refresh(): void {
    this.list.items = DragonadvConfig.getStoreDataById(this.#storeId);
    const currencies = DragonadvConfig.getInitList('currency').map(Number);
    [this.icontext0, this.icontext1, this.icontext2].forEach((cell, place) => {
      // The config may name fewer currencies than there are places: with two of them the third
      // place reads undefined, so its cell is hidden and not given an item.
      const itemId = currencies[place];
      setShown(cell, Boolean(itemId));
      if (itemId) cell.initCount(itemId, String);
    });
  }
}
