import { Component, skinned } from '@/engine/ui/Component';
import { BattlefieldItemType } from '../BattlefieldConst';
import { showThing } from './showThing';

/** A consumable that the player may give up for another. */
export class BattlefieldPropPanel extends skinned(Component, 'BattlefieldPropPanelSkin') {
  init(tid: number | undefined): void {
    showThing(this, { type: BattlefieldItemType.prop, tid });
  }

  setSelect(isSelected: boolean): void {
    this.selectImg.visible = isSelected;
  }
}
