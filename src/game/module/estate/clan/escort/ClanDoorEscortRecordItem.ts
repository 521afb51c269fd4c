/*
 * Shows one finished rich text as a line of the list; ClanDoorEscortRecordView composes it.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** One line of the records. */
export class ClanDoorEscortRecordItem extends skinned(BaseCell<Rich>, 'ClanDoorEscortRecordItemSkin') {
  protected override dataChanged(): void {
    this.lineLb.textFlow = this.data;
  }
}
