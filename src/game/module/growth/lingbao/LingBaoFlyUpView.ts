/*
 * Draws a treasure in its ascended look with slots for the pieces that this costs, and sends what
 * is picked. Each change in the slots redraws the page, so the button follows the picks. A request
 * that succeeds closes the page and opens the success view for the same treasure.
 */
import { setShown } from '@/common/display/setShown';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoPage } from './LingBaoPage';
import { getImmSkill, showReady, styledName } from './lingBaoLooks';

/** Lets a treasure of the last star ascend, for pieces that the player picks. */
export class LingBaoFlyUpView extends skinned(LingBaoPage, 'LingBaoFlyUpSkin') {
  override refresh(): void {
    const { model, vo } = this;
    this.nameLab.textFlow = styledName(vo, 'paper');
    this.iconItem.playMc({ ...vo, im: true });
    say(this.effectLab, getImmSkill(vo, false));
    setShown(this.costGp, !vo.im);
    setShown(this.doneLab, vo.im);
    this.slots.show(LingBaoConfig.getImmcost(vo.tid), (quality) => model.getFlyUpPeices(quality));
    showReady(this.flyUpBtn, this.slots.isFilled);
  }

  /**
   * Picks are kept by quality, not by treasure, so without this they would count towards the next
   * one's cost.
   */
  protected override thingChanged(): void {
    this.slots.clear();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.slots, 'change', () => this.refresh());
    this.tap(this.flyUpBtn, () => void this.#ascend());
  }

  async #ascend(): Promise<void> {
    if (!this.slots.isFilled) return this.slots.tellShortage();
    // Two pieces of item 101 and one of 102 go out as "101:2;102:1".
    const cost = this.slots.picked.join(';');
    if (!(await this.answerTo(this.applyFunc(ProtoType.SOULTREASURE_IMMO_REQ, this.chosen, cost)))) return;
    this.closeSelf();
    App.ViewManager.open(ViewConst.LingBaoFlyUpSucView, this.chosen);
  }
}
