/*
 * A tab cell whose data brings its own tap handler, so one cell serves gifts and prices alike;
 * filling it swaps the caption's colour and the two background images.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

const UNSELECTED = 0xbedbd7;

export interface XzslTab {
  name: string;
  isSelect: boolean;
  choose(): void;
}

/** The tab of a gift, or of one of its prices. */
export class XzslTabItem extends skinned(BaseCell<XzslTab>, 'XzslTabItemSkin') {
  constructor() {
    super();
    // The handler is read at the tap, so a cell that is filled anew calls its present row's
    // choice.
    this.tap(this, () => this.data.choose());
  }

  protected override dataChanged(): void {
    const { name, isSelect } = this.data;
    this.nameLb.text = name;
    this.nameLb.color = isSelect ? Palette.white : UNSELECTED;
    this.diImg.visible = !isSelect;
    this.diImg2.visible = isSelect;
  }
}
