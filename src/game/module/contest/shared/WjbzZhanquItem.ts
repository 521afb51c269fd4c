import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface WarZoneRow {
  /** The place in the list, from 0. */
  id: number;
  name: string;
}

/** A server that takes part; every other row is shaded. */
export class WjbzZhanquItem extends skinned(BaseCell<WarZoneRow>, 'WjbzZhanquItemSkin') {
  protected override dataChanged(): void {
    this.nameLb.text = this.data.name;
    this.bgImg.visible = this.data.id % 2 === 0;
  }
}
