/*
 * Turns a treasure into the data of a slot: grey while inactive, framed when selected, glowing
 * when the given page has something to do.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseCell } from '@/framework/view/BaseCell';
import type { FaBaoUpType } from './FaBaoConst';
import type { FabaoVo } from './FabaoVo';

export interface FaBaoIconData {
  fabaoVo: FabaoVo;
  isSel: boolean;
  /** The page that its glow speaks of. */
  tag: FaBaoUpType;
}

/** A treasure in the strip of the main screen. */
export class FaBaoIconR extends skinned(BaseCell<FaBaoIconData>, 'FaBaoIconRSkin') {
  protected override dataChanged(): void {
    const { fabaoVo, isSel, tag } = this.data;
    // The glow is worked out anew on each data change, so FaBaoMainView passes fresh items with
    // the current page on every refresh.
    const model = App.ControllerManager.getControllerModel(ControllerConst.FaBao);
    this.slot.data = {
      icon: fabaoVo.base?.icon,
      isGray: !fabaoVo.act,
      isSelected: isSel,
      glows: model.getIsFaBaoIconRed(fabaoVo, tag),
    };
  }
}
