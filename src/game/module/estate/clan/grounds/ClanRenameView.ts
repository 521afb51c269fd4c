/*
 * Asks for a new clan name and sends it once cost and length pass. refresh() packs the cost and
 * the action into the confirm button's data, so no tap is bound to that button here; the cancel
 * button just closes the view.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import type { ClanModel } from '../ClanModel';
import { askAndClose, HELD_AND_NEEDED } from '../clanScreens';
import { prepareNameInput, withName } from './clanName';

const RENAME = 3413;
const NO_NAME = 1294;

/** Gives the clan another name. */
export class ClanRenameView extends skinned(BaseView<ClanModel>, 'ClanRenameViewSkin') {
  override refresh(): void {
    const cost = ClanConfig.getInitCost('clanRename');
    // Uses the same cost that the button is given to show. withName() checks it before the name,
    // and the request goes out with the trimmed name.
    const backcall = () =>
      withName(this.nameInput, cost, NO_NAME, (name) => askAndClose(this, ProtoType.CLAN_RENAME_REQ, name));
    this.sureBtn.data = { ...HELD_AND_NEEDED, btnLb: tr(RENAME), itemId: cost.k, needNum: cost.v, backcall };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    prepareNameInput(this.nameInput);
    this.tap(this.cancelBtn, () => this.closeSelf());
  }
}
