/*
 * Shows the methods that lie in slots, with their number against the capacity, and sells further
 * slots. A refresh fills the list and the count from the model, and gives the add button a check
 * for whether it must refuse. A tap on that button leads through an awaited question to the
 * purchase, which goes ahead only if the offer still holds.
 */
import { confirm } from '@/common/confirm';
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SectConst } from '@/game/module/estate/sect/SectConst';
import { HELP } from './GongMainView';
import type { GongModel } from './GongModel';
import { MethodConfig } from './MethodConfig';
import { buySlot, slotOffer } from './slotPurchase';

const COUNT = 6068;
const ALL_BOUGHT = 6087;

/** The methods in the slots, and further slots. */
export class GongSkillView extends skinned(BaseView<GongModel>, 'GongSkillSkin') {
  override refresh(): void {
    const methods = this.model.getGongSkillDataByType();
    setList(this.list, methods);
    this.countLb.textFlow = trRich(COUNT, methods.length, this.model.capacity);
    // The price table has a row for each purchase, so once cellNum reaches its size there is
    // nothing left to buy. As a function, the check reads the model when it is called.
    const hasAll = () => this.model.cellNum >= MethodConfig.getGongSkillTimes();
    this.addBtn.setRefusal(() => (hasAll() ? ALL_BOUGHT : undefined));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.sectBtn, () => this.applyControllerFunc(ControllerConst.Sect, SectConst.OPEN_SECT));
    this.tap(this.studyBtn, () => this.applyControllerFunc(ControllerConst.Sect, SectConst.OPEN_TEACHER));
    this.tap(this.addBtn, () => this.#offerSlot());
  }

  async #offerSlot(): Promise<void> {
    // Taken before the question, as the price in it belongs to this count. If it was 1 and is 2 at
    // the answer, nothing is sent.
    const { cellNum } = this.model;
    const agrees = await confirm({ contStr: joinRich(slotOffer()) });
    // An earlier purchase may have arrived since, and the next slot costs more.
    if (agrees && this.model.cellNum === cellNum) buySlot();
  }
}
