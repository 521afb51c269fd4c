/*
 * Hands the model's records to the list as they are, so the model's order and limit hold here.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { ArenaModel } from './ArenaModel';

/** The player's last fights. */
export class ArenaRecordView extends skinned(BaseView<ArenaModel>, 'ArenaRecordViewSkin') {
  override refresh(): void {
    this.list.items = this.model.records;
  }
}
