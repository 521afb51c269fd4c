/*
 * Shows a sword's name, power, figure, attributes, skill and the sources of its pieces, then
 * offers the activation. Everything is derived from the chosen sword and its base row in
 * `refresh`, so the view keeps no state. The button sends the request and closes the view; the
 * controller's reply handling opens the next screen.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { SwordConfig } from './SwordConfig';
import { SwordPage } from './SwordPage';

const POWER = 1773;
const ACTIVATE = 1606;

/** What a sword spirit would give, and the button that activates it from its pieces. */
export class SwordActiveView extends skinned(SwordPage, 'SwordActiveViewSkin') {
  override refresh(): void {
    const { sword, model } = this;
    const row = SwordConfig.base.get(sword.tid);
    // Without a base row nothing is drawn, because the name, figure and cost all come from it.
    if (!row) return;
    const skill = SwordConfig.getSkillData(sword);
    this.commDlg.title = row.name;
    this.powerLb.textFlow = trRich(POWER, model.getPower(sword));
    this.figure.show(row.model);
    this.attrList.items = GameUtils.attrMapToData(row.attr, true);
    this.skillImg.source = skill?.icon ?? '';
    this.skillNameLb.text = skill?.skillname ?? '';
    this.skillLb.textFlow = new Rich(skill?.desc ?? '');
    this.sources.updateView(row.pieceid);
    this.pieceLb.text = ItemConfig.getItemName(row.pieceid);
    this.activeBtn.setCostData([{ k: row.pieceid, v: row.spnum }]);
    this.activeBtn.data = {
      btnLb: tr(ACTIVATE),
      itemId: row.pieceid,
      needNum: row.spnum,
      i18id1: 12298,
      i18id2: 12297,
      btnEff: model.activeStep(sword.tid).ready,
      // The view closes without waiting for the answer. `SwordGetView` is opened by the controller
      // once the reply has been handled, not from here.
      backcall: () => {
        void this.applyFunc(ProtoType.SWORD_ACTIVE_REQ, this.chosen);
        this.closeSelf();
      },
    };
  }
}
