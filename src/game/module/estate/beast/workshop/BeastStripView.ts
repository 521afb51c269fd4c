import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { BeastConst } from '../BeastConst';
import type { BeastModel } from '../BeastModel';
import { BeastVo } from '../BeastVo';
import type { BeastTGFGrpView } from '../parts/BeastTGFGrpView';

/** A screen of the workshop that works on the beast which is selected in its strip. */
export class BeastStripView extends BaseView<BeastModel> {
  declare readonly beastGrp: BeastTGFGrpView;
  /** None while the player owns no beast. */
  beast: BeastVo | undefined;

  override open(): void {
    super.open();
    this.#selectFirst();
  }

  override updateByModel(_model: BaseModel, id?: number, choice?: unknown): void {
    if (id === BeastConst.beastTGFSel && choice instanceof BeastVo) this.beast = choice;
    if (this.model.getBeastVo(this.beast?.uid)) this.beastGrp.updateSel();
    else this.#selectFirst();
    this.refreshSoon();
  }

  #selectFirst(): void {
    [this.beast] = this.model.getBeastVos();
    this.beastGrp.updateView(this.beast?.uid);
  }
}
