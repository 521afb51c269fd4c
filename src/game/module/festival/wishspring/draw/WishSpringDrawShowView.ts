import { ActivityPage } from '@/common/activity/ActivityPage';
import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import { strToItemData } from '@/framework/helpers/itemCells';
import { WishSpringConfig } from '../WishSpringConfig';

/** All prizes that can come into the pool. */
export class WishSpringDrawShowView extends skinned(ActivityPage, 'WishSpringDrawShowViewSkin') {
  override open(): void {
    super.open();
    addArrows(this, this.mainScr, this.mainList);
    this.mainList.items = WishSpringConfig.turntable.map(({ item }) =>
      strToItemData(item, true, false, false, { nameSize: 20, nameColor: true }),
    );
  }
}
