/*
 * Shows the campaign's balance and tasks, and starts withdrawals from it. `open` wires the links
 * and starts the timed requests, whose answers come back through the model to `updateByModel`.
 * That asks for a `refresh`, which fills in numbers and lists, and runs `#layOut` only when the
 * arrangement itself has to change. The time of the last request lives in the model's `own`, so it
 * outlasts the view.
 */
import { setShown } from '@/common/display/setShown';
import { openHostPage } from '@/common/openHostPage';
import { clock } from '@/engine/clock';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { FireEventType } from '@/platform/FireEventType';
import { QQSpringConfig } from './QQSpringConfig';
import { QQSpringTipsPanel } from './QQSpringTipsPanel';
import { SpringPopup } from './SpringPopup';
import { claimableMoney, isLeftToDo, tasksInOrder, tasksOf } from './springState';

const PARTICIPANTS = 13610;
const NO_BALANCE = 13628;
const SUMMARY = 13629;
const TOO_MUCH = 13680;

/** The player's cash, and the tasks that bring more. While it is open it asks for news now and then. */
export class QQSpringMainView extends skinned(SpringPopup, 'QQSpringMainViewSkin') {
  override open(): void {
    this.setResGp('release_1139');
    super.open();
    const openCampaign = () => openHostPage(FireEventType.QQ_RED_ENVELOPES_ACT);
    this.closeBy(this.outsideRect);
    this.link(this.backLb, () => this.closeSelf());
    for (const link of [this.recordsLb, this.doneRecordsLb])
      this.link(link, () => App.ViewManager.open(ViewConst.QQSpringDetailView));
    this.link(this.rulesLb, () => App.ViewManager.open(ViewConst.QQSpringRuleView));
    this.link(this.campaignLb, openCampaign, 0.95);
    this.link(this.foldLb, () => this.#unfold(false));
    this.link(this.unfoldLb, () => this.#unfold(true));
    this.tap(this.campaignBtn, openCampaign);
    this.tap(this.shareBtn, () => openHostPage(FireEventType.SHAREGAME));
    this.tap(this.withdrawBtn, () => this.#withdraw());
    this.#awaitRefresh();
    this.eachConnection(() => this.#layOut());
  }

  override updateByModel(_model: BaseModel, messageId?: unknown): void {
    const { QQSpringGetView, QQSpringPutView, QQSpringDetailView, QQSpringRuleView } = ViewConst;
    if (this.closeIfGone(QQSpringGetView, QQSpringPutView, QQSpringDetailView, QQSpringRuleView)) return;
    // There may be more after everything was done: then the balance comes back into sight.
    const hidesBalance = this.model.state.balance > 0 && !this.openTopGp.visible;
    // The layout isn't redone at each update, because `#layOut` also sets the folding and would
    // undo what the player chose. The answer to a withdrawal redoes it, as that may have been the
    // last thing to do.
    if (hidesBalance || messageId === ProtoType.QQSPRING_DRAWCASH_RES) this.#layOut();
    this.refreshSoon();
  }

  override refresh(): void {
    const { state } = this.model;
    this.joinLb.textFlow = state.n === undefined ? '' : trRich(PARTICIPANTS, state.n);
    this.surplusLb.text = this.doneSurplusLb.text = Math.floor(state.surplusMoney);
    this.withdrawnLb.text = this.doneWithdrawnLb.text = state.withdraw;
    this.withdrawTipGp.visible = state.balance > 0;
    this.withdrawBtn.setGrey(state.balance <= 0);
    this.digits.rollTo(state.balance);

    const tasks = tasksOf(state);
    const claimed = tasks.filter(({ isComplete, isGot }) => isComplete && isGot);
    this.taskList.items = tasksInOrder(tasks);
    // The folded list is cut from `tasks` itself, while the full list above shows what
    // `tasksInOrder` returns.
    this.shortList.items = tasks.slice(0, QQSpringConfig.shortNum);
    this.summaryLb.textFlow = trRich(SUMMARY, claimed.length, tasks.length);
    this.claimableLb.text = claimableMoney(tasks);
  }

  /** A player who has done everything sees thanks in place of the balance, and the tasks folded. */
  #layOut(): void {
    const isBusy = isLeftToDo(this.model.state);
    setShown(this.openTopGp, isBusy);
    setShown(this.doneTopGp, !isBusy);
    // The link for folding is offered only when nothing is left to do; until then the list is laid
    // out unfolded.
    setShown(this.foldLb, !isBusy);
    this.#unfold(isBusy);
    // `refresh` rolls the digits on to a new balance, whereas a new layout builds them afresh.
    this.digits.rebuild(this.model.state.balance);
  }

  #unfold(isUnfolded: boolean): void {
    setShown(this.openBottomGp, isUnfolded);
    setShown(this.doneBottomGp, !isUnfolded);
  }

  #withdraw(): void {
    const { balance } = this.model.state;
    const { maxCash } = QQSpringConfig;
    // `refresh` greys the button at the same limit; here the tap is answered with a tip and no
    // request goes out.
    if (balance <= 0) {
      QQSpringTipsPanel.showTips(trRich(NO_BALANCE));
      return;
    }
    // The toast doesn't end the withdrawal: with a balance of 250 and a `maxCash` of 200 it tells
    // the limit, and 200 is still requested. Without a limit `maxCash` is infinite, so the whole
    // balance goes.
    if (balance > maxCash) toast(TOO_MUCH, maxCash);
    void this.applyFunc(ProtoType.QQSPRING_DRAWCASH_REQ, Math.min(balance, maxCash));
  }

  /** Opening the screen again doesn't bring the next refresh nearer. */
  #awaitRefresh(): void {
    const { own, state } = this.model;
    const period = QQSpringConfig.refreshTime;
    const begin = () => {
      this.#askForNews();
      this.every(period, () => this.#askForNews());
    };
    // With a period of 60,000 ms and a last request 20,000 ms ago, the wait is 40,000 ms. If no
    // news has come yet, or nothing was asked before, it is 0. After more than a period it is
    // negative, and `begin` runs at once as well.
    const wait =
      state.n === undefined || own.lastTime === undefined ? 0 : period - (clock.now() - own.lastTime);
    if (wait > 0) this.after(wait, begin);
    else begin();
  }

  #askForNews(): void {
    // The time is noted when asking, not when the answer comes, so reopening the view before an
    // answer still counts from this request, provided `state.n` is already known.
    this.model.own.lastTime = clock.now();
    void this.applyFunc(ProtoType.QQSPRING_LOADJOIN_REQ);
    void this.applyFunc(ProtoType.QQSPRING_UPDATEINVITED_REQ);
  }
}
