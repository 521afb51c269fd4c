/*
 * Shows one system of a line-up as a row: its name from `systems`, a condition text and its slots.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { services } from '@/framework/services';
import { BaseCell } from '@/framework/view/BaseCell';
import type { LineupRow } from './LineupModel';
import { systems } from './systems';

/** A system of a line-up with its slots; a closed one lies under a cover. */
export class LineupTypeItem extends skinned(BaseCell<LineupRow>, 'LineupTypeItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // Registered once per cell, so the text is read at the tap and belongs to the row that is
    // shown by then.
    this.tap(this.maskGp, () => services.toast(this.data.tipsStr));
  }

  protected override dataChanged(): void {
    const { type, conStr, operList, isOpen } = this.data;
    this.nameLb.text = systems[type].name;
    this.conLb.textFlow = conStr;
    setList(this.mainList, operList);
    this.maskGp.visible = !isOpen;
  }
}
