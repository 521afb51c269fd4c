/*
 * Passes one NPC id to the figure, the description and the group of buttons, so that all three
 * speak of the same person.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** Somebody in the hall, by his id. */
export class SectHallItemRender extends skinned(BaseCell<number>, 'SectHallItemSkin') {
  protected override dataChanged(): void {
    this.npc.setNpcId(this.data);
    this.labDesc.text = NpcConfig.getNpcDesc(this.data);
    this.grpBtn.setNpcId(this.data);
  }
}
