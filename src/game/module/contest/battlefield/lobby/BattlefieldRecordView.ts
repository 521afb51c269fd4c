/*
 * Asks for the game records through eachConnection and, at a refresh, puts the model's records
 * into the list. The answer reaches the list by way of the model, not the request.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { BattlefieldModel } from '../BattlefieldModel';

/** The player's games with their places and points. */
export class BattlefieldRecordView extends skinned(BaseView<BattlefieldModel>, 'BattlefieldRecordViewSkin') {
  override open(): void {
    super.open();
    this.eachConnection(() => void this.applyFunc(ProtoType.WAN_XIAN_LOAD_RECORD_REQ));
  }

  override refresh(): void {
    this.list.items.replaceAll(this.model.r);
  }
}
