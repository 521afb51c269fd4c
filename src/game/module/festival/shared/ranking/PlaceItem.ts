import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** A place of a ranking in words. */
export interface PlaceLine {
  place: number;
  name: Words;
  value: Words;
}

/** A line of a plain ranking; every second one lies on a stripe. */
export class PlaceItem extends skinned(BaseCell<PlaceLine>, 'PlaceItemSkin') {
  protected override dataChanged(): void {
    const { place, name, value } = this.data;
    this.bgImg.visible = this.itemIndex % 2 === 1;
    this.rankLb.text = String(place);
    this.nameLb.textFlow = name;
    this.valueLb.textFlow = value;
  }
}
