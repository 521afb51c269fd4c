/*
 * Draws one screen for the four states of the player's prayer: choosing, waiting, claiming and
 * done. The chosen kind lives only in the view, and a single button both sends the prayer and
 * claims its reward. The button's refusal holds back taps that can do neither, so the action
 * behind it needs to tell only praying from claiming. The view closes itself when the model leaves
 * the praying phase.
 */
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { WorldTreeConfig } from './WorldTreeConfig';
import { BlessBrayState } from './WorldTreeConst';
import type { WorldTreeModel } from './WorldTreeModel';

const HOURS = 1302;
const PRAY = 1303;
const CHOOSE_FIRST = 1304;
const WAITING = 1307;
const CLAIM = 1310;
const HELP = 1329;
const BAG_FULL = 3141;

const { canPray, wait, canGet, hasGot } = BlessBrayState;
const DESCRIPTIONS: Readonly<Record<number, number>> = {
  [canPray]: 1301,
  [wait]: 1308,
  [canGet]: 1309,
  [hasGot]: 1311,
};

/** The player prays for one of three things, waits, and claims what the prayer has brought. */
export class BlessPrayView extends skinned(BaseView<WorldTreeModel>, 'BlessPrayViewSkin') {
  /** From 1; 0 until one is chosen. */
  #kind = 0;

  override open(): void {
    super.open();
    this.#kind = 0;
    this.timeLb.textFlow = trRich(HOURS, ...WorldTreeConfig.hours);
  }

  override refresh(): void {
    const { prayState, prayReward } = this.model;
    this.descLb.textFlow = trRich(DESCRIPTIONS[prayState] ?? WAITING);
    setShown(this.kindGp, prayState === canPray);
    this.wishImg.visible = prayState !== canPray;
    for (const [index, mark] of [this.sel1, this.sel2, this.sel3].entries())
      mark.visible = index + 1 === this.#kind;
    setShown(this.rewardRow, prayState === canGet);
    // Outside canGet the row is given an empty list, even if the model still holds a reward.
    this.rewardRow.show(strToCommIconRenderData(prayState === canGet ? prayReward : []));
    setShown(this.actionBtn, prayState !== hasGot);
    this.actionBtn.textId = prayState === canGet ? CLAIM : PRAY;
    // The state is read from the model at the time of asking, not from the copy that refresh took.
    // In wait the answer is WAITING, in canPray with kind 0 it is CHOOSE_FIRST, and in canGet
    // there is no refusal.
    this.actionBtn.setRefusal(() => {
      if (this.model.prayState === wait) return WAITING;
      return this.model.prayState === canPray && !this.#kind ? CHOOSE_FIRST : undefined;
    });
  }

  override updateByModel(): void {
    if (this.model.isPray) this.refreshSoon();
    else this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_blesspray');
    for (const [index, button] of [this.cfBtn, this.xwBtn, this.bwBtn].entries()) {
      this.tap(button, () => {
        // The order of the buttons fixes the number that is sent: cfBtn is 1, xwBtn 2 and bwBtn 3.
        // The marks sel1 to sel3 follow the same order.
        this.#kind = index + 1;
        this.refresh();
      });
    }
    this.tap(this.actionBtn, () => this.#act());
    this.tap(this.helpBtn, () => openHelp(HELP));
    this.tap(this.bookBtn, () => App.ViewManager.open(ViewConst.BlessBook, ViewConst.BlessBookPray));
  }

  #act(): void {
    const { prayState, prayReward } = this.model;
    // Every state but canPray is taken for a claim here, so wait has to be stopped by the button's
    // refusal and hasGot by the hidden button.
    if (prayState === canPray) void this.applyFunc(ProtoType.WORLDTREE_PRAY_REQ, this.#kind);
    else if (ItemUtils.getIsHasSpace(prayReward)) void this.applyFunc(ProtoType.WORLDTREE_CLAIM_REQ);
    else toast(BAG_FULL);
  }
}
