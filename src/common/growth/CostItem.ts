import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CommIconData } from '../item/CommIconRender';
import { openItemDetail } from '../item/openItemDetail';
import { say, type Wording } from './wording';

export interface CostItemData extends CommIconData {
  /** The line below the icon. */
  caption?: Wording;
}

/** An item with its count, also where that is 0, over a line of text and as wide as that needs. All of it takes the tap. */
export class CostItem extends skinned(BaseCell<CostItemData>, 'CostItemSkin') {
  constructor() {
    super();
    this.tap(this, () => {
      const { item, callBack } = this.data;
      if (callBack) callBack(this, item);
      else if (item) openItemDetail(item.i);
    });
  }

  protected override dataChanged(): void {
    this.icon.data = { showNum: true, ...this.data, callBack: null, enable: true };
    say(this.captionLb, this.data.caption);
  }
}
