/*
 * One screen serves several wheels, and the event's `look` supplies what differs: pictures, texts,
 * message ids and the class of the dial. open() builds the dial, which refresh() and the draw
 * effect then use. A draw's reply changes the state, the dial turns to the last cell won, and the
 * result is shown from the reply's body. Until the draw is over, refresh() withholds the records
 * and the pointer's resting place.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { perDraw } from '@/common/lottery/drawPrice';
import { showDrawn } from '@/common/lottery/showDrawn';
import { openHelp } from '@/common/popup/help/openHelp';
import type { RankBoardView } from '@/common/rank/RankBoardView';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import type { Dial } from '@/game/module/lottery/shared/Dial';
import { rankPreview, recordLines } from '@/game/module/lottery/shared/prizes';
import type { WheelBody, WheelEvent } from './WheelEvent';

const TEXTS = {
  free: 12131,
  short: 12132,
  enough: 12133,
  skip: 731,
  animation: 9237,
  time: 10502,
  rewards: 9210,
  records: 11479,
};

/** The screen of the fire wheel, the pets' and the treasures'. */
export class WheelMainView extends skinned(ActivityPage<WheelEvent>, 'CommDialBaseViewSkin') {
  /**
   * Assigned in open(), so nothing may touch it before then.
   */
  dialView!: Dial;
  readonly #draw = new Draw<WheelBody>(this, {
    rules: () => this.#rules(),
    // The place is read when the effect starts, not when the Draw is made, so it comes from the
    // state of that moment.
    effect: (_body, scope) => this.dialView.showAction(scope, this.#lastPlace),
    buttons: [this.oneBtn.btn, this.tenBtn.btn, this.recordBtn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    const { look } = this.event;
    const dial = this.dialGp.addChild(new look.Dial());
    // The dial is created by hand for this opening, so its destruction, children included, is tied
    // to the view here.
    this.own(() => dial.destroy({ children: true }));
    this.dialView = dial;
    this.titleImg.source = look.titleStr;
    this.bgImg.source = look.bgStr;
    this.luckyLb.textFlow = trRich(look.luckyText);
    // A dial with setRecord() shows the records itself, and the button for the popup would be
    // redundant.
    this.recordBtn.visible = !dial.setRecord;
    this.countdown(this.timeLb, () => this.event.actData!.time, { textId: TEXTS.time });
    for (const part of [this.closeRect, this.closeBtn]) this.tap(part, () => this.closeSelf());
    // The help id is the last of the comma-separated values in `param`: '4,9,120' would open help
    // 120.
    this.tap(this.helpBtn, () => openHelp(toNumber(this.event.actData?.param?.split(',').at(-1))));
    this.tap(this.rankBtn, () => this.#openRanking());
    this.tap(this.recordBtn, () => this.#openRecords());
    this.tap(this.skipBtn, () => this.#draw.toggleSkip());
  }

  override updateByModel(model: BaseModel, messageId?: number, ...args: unknown[]): void {
    super.updateByModel(model, messageId, ...args);
    // Only this event's own push goes further; any other update has had all it needs from the base
    // class.
    if (model !== this.event || messageId !== this.event.look.pushId) return;
    const screens = App.ViewManager;
    // A ranking that is open asks for its data again, and an open record popup is opened anew with
    // the current lines. Neither is opened if the player doesn't have it on the screen.
    screens.getOpenView<RankBoardView>(ViewConst.CommRankView)?.rankLookReq();
    if (!this.dialView.setRecord && screens.isOpen(ViewConst.CommRecord)) this.#openRecords();
  }

  override refresh(): void {
    const { dialView, event } = this;
    const { state, look } = event;
    const { dg, lm } = state.gvo;
    this.tipsLb.textFlow = trRich(look.tipText, `${dg.v}${ItemConfig.getItemName(dg.k)}`);
    this.skipBtn.data = { isShow: this.#draw.isSkipped, text: trRich(TEXTS.skip, trRich(TEXTS.animation)) };
    this.oneBtn.data = this.#draw.button(1);
    this.tenBtn.data = this.#draw.button(10);
    this.freeLb.visible = state.lt > 0;
    this.freeLb.textFlow = trRich(TEXTS.free, state.lt);
    this.barLb.text = `${state.l}/${lm}`;
    // The keys of `lgs` are strings, as object keys are, and become numbers before they serve as
    // thresholds on the bar.
    this.luckyBar.show({
      rewards: Object.entries(state.lgs).map(([t, reward]) => ({ t: Number(t), reward })),
      maximum: lm,
      reached: state.l,
      claimed: state.lrIds,
      claim: (t) => void this.applyFunc(look.claimId, Number(t)),
    });
    // The prizes are drawn even during a draw, since they don't give away which cell has won.
    dialView.show(state.ls);
    // What would tell the prize before the wheel does.
    if (this.#draw.isBusy) return;
    // Both methods are optional on a dial, hence the calls with `?.`.
    dialView.setRecord?.(this.#records);
    dialView.setPointer?.(this.#lastPlace);
  }

  get #records() {
    return recordLines(this.event.state.rds, this.event.look.recordText);
  }

  get #lastPlace(): number {
    // The server counts cells from 1 and the dial from 0. After a ten-draw ending in cell 8 the
    // place is 7; with no draw yet, the fallback 1 gives place 0.
    return (this.event.state.rids.at(-1) ?? 1) - 1;
  }

  #rules(): DrawRules<WheelBody> {
    const { look, state } = this.event;
    return {
      price: perDraw(state.gvo.dc, undefined, state.lt),
      // Bag space comes first, so a full bag ends the check before the price is looked at.
      may: ({ cost }) => GameUtils.isBagSpace() && canPay(cost, says()),
      // The request knows only single or ten, so the count shrinks to a flag: 1 sends false, 10
      // sends true.
      send: ({ count }) => this.applyFunc(look.drawId, count > 1),
      result: ({ rws }) => showDrawn(strToCommIconRenderData(rws)),
      skipId: look.skipId,
      costTexts: [TEXTS.enough, TEXTS.short],
    };
  }

  #openRecords(): void {
    App.ViewManager.open(ViewConst.CommRecord, { title: tr(TEXTS.records), content: this.#records });
  }

  #openRanking(): void {
    App.ViewManager.open(ViewConst.CommRankView, {
      type: this.event.look.rankId,
      // Score and rank rewards are passed as functions, so the ranking gets the values of the
      // moment it asks.
      value: () => this.event.state.sc,
      btnStr: tr(TEXTS.rewards),
      callFunc: () =>
        App.ViewManager.open(ViewConst.CommRewardPreview, rankPreview(Object.entries(this.event.state.rgs))),
    });
  }
}
