/*
 * Shows one casting cell and plays out each cast that the model reports. The button sends a found
 * request for the cell; the reply reaches `updateByModel`, which judges success by the lit count
 * before and after and hands the gains to the chain's animation. They wait in `#owed` until the
 * animation ends or the view goes, whichever comes first. Once all holes are lit the view closes
 * itself; when the casts run out before that, it asks to end the event and closes on the reply.
 */
import { CommDrawResultView } from '@/common/popup/result/CommDrawResultView';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { askToGiveUp } from './askToGiveUp';
import { SwordValleyConfig } from './SwordValleyConfig';
import { Payment } from './SwordValleyConst';
import type { SwordValleyModel } from './SwordValleyModel';

const FREE_CASTS = 12547;
const CAST = 12575;
const ITEM_WIDTH = 160;

/** Casts a sword: each cast lights the next hole and wins something, or breaks the link. */
export class SVCastingView extends skinned(BaseView<SwordValleyModel>, 'SVCastingSkin') {
  cellId = 0;
  #isCasting = false;
  /** What the cast that is playing has won. */
  #owed: readonly ItemPair[] = [];

  override open(cellId: number): void {
    super.open(cellId);
    this.cellId = cellId;
    this.#isCasting = false;
    this.chain.show(this.#lit);
    this.commDlg.setCloseHandler(() => void askToGiveUp(this, cellId));
    // If the view goes in the middle of a cast, its gains are still shown here. After a cast that
    // has played to its end `#owed` is empty, so nothing appears twice.
    this.own(() => {
      const owed = this.#takeOwed();
      if (owed.length) services.showItems(owed);
    });
  }

  override refresh(): void {
    const left = this.#castsLeft;
    this.btn.data = {
      btnLb: tr(CAST),
      freeStr: trRich(FREE_CASTS, left),
      backcall: () => void this.applyFunc(ProtoType.SWORDVALLEY_FOUND_REQ, this.cellId, Payment.free),
    };
    this.btn.setBtnEnable(left > 0 && !this.#isCasting);
    this.btn.setBtnGray(left === 0);
    this.commDlg.setCloseBtnVisible(!this.#isCasting);
    this.commDlg.setRectBgClick(!this.#isCasting);
  }

  override updateByModel(
    _model: BaseModel,
    changeId?: unknown,
    castOn?: number,
    litBefore = 0,
    gains: readonly ItemPair[] = [],
  ): void {
    // The model already holds the new count: 3 against 2 before is a success, 2 against 2 a broken
    // link.
    if (changeId === ProtoType.SWORDVALLEY_FOUND_RES && castOn === this.cellId)
      this.#cast(this.#lit > litBefore, gains);
    if (changeId === ProtoType.SWORDVALLEY_CLOSE_EVENT_RES) this.closeSelf();
    else this.refreshSoon();
  }

  get #lit(): number {
    return this.model.m?.[this.cellId]?.fc ?? 0;
  }

  get #castsLeft(): number {
    // With 5 free casts in the setting and an `fft` of 3, 2 are left; an `fft` above the setting
    // still gives 0.
    return Math.max(
      0,
      SwordValleyConfig.getInitNumber('freeFound') - (this.model.m?.[this.cellId]?.fft ?? 0),
    );
  }

  #cast(hasSucceeded: boolean, gains: readonly ItemPair[]): void {
    this.#isCasting = true;
    this.#owed = hasSucceeded ? gains : [];
    this.chain.play(this.#lit, hasSucceeded, () => this.#endCast());
  }

  #endCast(): void {
    const gains = this.#takeOwed();
    this.#isCasting = false;
    // The flag has to be down before this, or the button and the ways to close would stay blocked.
    this.refresh();
    if (gains.length) showWon(gains);
    if (this.#lit === SwordValleyConfig.getInitNumber('cellNums')) this.closeSelf();
    else if (!this.#castsLeft) void this.applyFunc(ProtoType.SWORDVALLEY_CLOSE_EVENT_REQ, this.cellId);
  }

  #takeOwed(): readonly ItemPair[] {
    const owed = this.#owed;
    this.#owed = [];
    return owed;
  }
}

function showWon(gains: readonly ItemPair[]): void {
  const result = App.ViewManager.open(ViewConst.CommDrawResultView, {
    rws: strToCommIconRenderData(gains, true, true, false, { nameColor: true }),
    okHandler: () => services.showItems(gains),
  });
  // Three prizes ask for a width of 480.
  if (result instanceof CommDrawResultView) result.resetGpRewardWidth(ITEM_WIDTH * gains.length);
}
