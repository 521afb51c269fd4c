/*
 * Fills the list with a copy of the model's records by descending `ct`; the sort itself reorders
 * the model's own array.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { NewCityWarModel } from './NewCityWarModel';

/** The player's battles, the newest first. */
export class NewCityWarRecordView extends skinned(BaseView<NewCityWarModel>, 'NewCityWarRecordViewSkin') {
  override refresh(): void {
    this.list.items = [...this.model.r.sort((one, other) => other.ct - one.ct)];
  }
}
