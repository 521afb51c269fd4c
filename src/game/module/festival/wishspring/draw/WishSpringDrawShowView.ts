/*
 * Lists the item of each turntable row when it opens, straight from the config table, so the pool
 * the player has at the moment plays no part.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { strToItemData } from '@/framework/helpers/itemCells';
import { WishSpringConfig } from '../WishSpringConfig';

/** All prizes that can come into the pool. */
export class WishSpringDrawShowView extends skinned(ActivityPage, 'WishSpringDrawShowViewSkin') {
  override open(): void {
    super.open();
    this.mainList.items = WishSpringConfig.turntable.map(({ item }) =>
      strToItemData(item, true, false, false, { nameSize: 20, nameColor: true }),
    );
  }
}
