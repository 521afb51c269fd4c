/*
 * Draws one skill in the list of those that can be given up, with a mark on the selected one.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { BattlefieldItemType } from '../BattlefieldConst';
import { showThing } from './showThing';

interface SkillChoice {
  tid: number;
  isSelect: boolean;
}

/** A skill that the player may give up for another. */
export class BattlefieldSkillItem extends skinned(BaseCell<SkillChoice>, 'BattlefieldSkillItemSkin') {
  protected override dataChanged(): void {
    // Positions count from 1, the list from 0: index 0 becomes position 1.
    showThing(this, { type: BattlefieldItemType.skill, tid: this.data.tid, pos: this.itemIndex + 1 });
    this.selectImg.visible = this.data.isSelect;
  }
}
