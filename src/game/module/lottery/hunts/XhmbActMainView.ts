/*
 * Runs the hunt's main page. `open` fills the slots, starts them floating and sets up the ticker
 * and taps, while `refresh` redraws what depends on the event's state. A draw goes through
 * `#draw`, which takes its price, request and result from `#rules` and its animation from `#stir`.
 * When the prizes are closed, `#showGranted` shows the tiers that were reached meanwhile.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { keyframesIn, pause } from '@/common/lottery/drawEffects';
import { perDraw } from '@/common/lottery/drawPrice';
import { showDrawn } from '@/common/lottery/showDrawn';
import { RewardTipsType } from '@/common/popup/reward/RewardTipsType';
import { canPay, says } from '@/common/shortage';
import { playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { yuanBtnEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { namedPrizes, recordLines } from '@/game/module/lottery/shared/prizes';
import { getGiftRedPoint, getNum, type XhmbEvent } from './XhmbEvent';
import { DRAW_EFFECT, floatRows, UNTIL_RESULT } from './xhmbMotions';

const TICKET = { k: 60094, v: 1 };
const TEXTS = {
  total: 11305,
  enough: 11309,
  short: 11310,
  lacking: 855,
  record: 12139,
};
/** The periods in which the slots float. */
const [CALM, STIRRED] = [2000, 500];

/** Eight prizes that float around the king's compass, and the way to the next tier of the hunt. */
export class XhmbActMainView extends skinned(ActivityPage<XhmbEvent>, 'XhmbActMainSkin') {
  readonly #slots = [
    this.drawItem0,
    this.drawItem1,
    this.drawItem2,
    this.drawItem3,
    this.drawItem4,
    this.drawItem5,
    this.drawItem6,
    this.drawItem7,
  ];
  /**
   * Kept from before the first animation, which moves `y`. `floatRows` builds its targets from
   * these heights, so reading `y` again in mid-float would make the slots drift.
   */
  readonly #heights = this.#slots.map(({ y }) => y);
  #stopFloating: (() => void) | undefined;
  /** How many records the ticker has passed, from the newest. */
  #ticks = 0;
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => this.#stir(scope),
    buttons: [this.oneBtn.btn, this.tenBtn.btn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    const { drawItem, playTextTime } = this.event.texts.note;
    // Slots beyond the configured prizes are hidden, and prizes beyond the eighth have no slot.
    for (const [place, slot] of this.#slots.entries()) {
      slot.visible = place < drawItem.length;
      if (slot.visible) slot.data = drawItem[place]!;
    }
    this.#float(CALM);
    this.showTime(this.timeLb);
    this.countdown(this.freeLb, () => this.event.state.cd, { onEnd: () => this.event.notify() });
    // At least a second passes between records, even where `playTextTime` is 0.
    this.every(1000 * Math.max(1, playTextTime), () => this.#showTicker(++this.#ticks));
    for (const part of [this.xunBaoDesLab, this.itemBtnGrp])
      this.tap(part, () => App.ViewManager.open(ViewConst.XhmbActXunBaoView));
    this.tap(
      this.diJiLab,
      () => this.#draw.isBusy || App.ViewManager.open(ViewConst.CommRecord, { voList: this.#records }),
    );
  }

  override refresh(): void {
    const { state } = this.event;
    this.freeGp.visible = state.cd.left() > 0 && !this.event.isEnd();
    this.oneBtn.data = this.#draw.button(1);
    this.tenBtn.data = this.#draw.button(10);
    this.#showTicker(this.#ticks);
    this.#showTotal();
  }

  get #records() {
    return [...this.event.state.rcos].reverse();
  }

  #showTotal(): void {
    const { state, texts } = this.event;
    // Takes the first tier above the total, so `desc` must be in ascending order. With tiers at
    // 10, 30 and 50 and a total of 30, the next is 50.
    const next = texts.desc.find(({ t }) => t > state.lt);
    const [prize] = next?.rw ?? [];
    this.xunBaoLab.textFlow = trRich(TEXTS.total, state.lt);
    // Past the last tier the bar keeps that tier's total as its maximum. Without tiers it is 0.
    this.bar.maximum = (next ?? texts.desc.at(-1))?.t ?? 0;
    this.bar.value = state.lt;
    this.bar.labelVis = this.itemBtnGrp.visible = next !== undefined;
    this.maxExpLab.visible = next === undefined;
    if (prize) this.comItem.update({ i: prize.k, c: prize.v }, true);
    MCUtils.getInstance().setBtnEffect(this.mbGiftBtn, yuanBtnEff, getGiftRedPoint(this.event), { y: 42 });
  }

  #showTicker(ticks: number): void {
    const records = this.#records;
    // Goes round the records: with three of them, tick 7 shows place 1, the second newest. With
    // none the remainder is NaN, which `slice` takes as 0, so the list of lines is empty.
    const place = ticks % records.length;
    // Held back during a draw, so that the ticker does not give away the new record before the
    // result is shown.
    if (!this.#draw.isBusy)
      this.tickerLb.textFlow = recordLines(records.slice(place, place + 1), TEXTS.record);
  }

  #float(period: number): void {
    // The former loop has to stop first, or two animations would move the same slots.
    this.#stopFloating?.();
    this.#stopFloating = this.own(
      playKeyframes(this.#slots, floatRows(this.#heights, period), { loop: true }).stop,
    );
  }

  #stir(scope: Scope): Promise<void> {
    this.#float(STIRRED);
    // Calms the slots when the draw's scope ends, unless the page has closed by then.
    scope.own(() => this.isShow() && this.#float(CALM));
    // Belongs to the page's scope, not the draw's, because the last lights still fade after the
    // pause below has let the result appear.
    void keyframesIn(this.scope, this, DRAW_EFFECT);
    return pause(scope, UNTIL_RESULT);
  }

  /** Shows the tiers that the draw has reached. */
  #showGranted(before: number): void {
    const { state, texts } = this.event;
    // If `ex` grew from 2 entries to 4, this takes the rewards of the tiers at places 2 and 3.
    const reward = texts.desc.slice(before, state.ex.length).flatMap(({ rw }) => rw);
    if (reward.length && this.isShow())
      App.ViewManager.open(ViewConst.ArenaRewardTips, { reward }, RewardTipsType.xhmb);
  }

  #rules(): DrawRules {
    const { event } = this;
    // Counted when the rules are built. By the time the result closes `ex` may have grown, and a
    // count taken then would leave no new tiers to show.
    const granted = event.state.ex.length;
    return {
      price: perDraw(TICKET, undefined, Number(!event.state.cd.left())),
      may: ({ cost }) => canPay(cost, says(TEXTS.lacking)),
      send: ({ count, kind }) =>
        event.applyFunc(ProtoType.ACT_KINGTREASURE_LOTTERY_REQ, count, Number(kind === 'free')),
      result: (body) => showDrawn(namedPrizes(body), { closed: () => this.#showGranted(granted) }),
      glows: ({ count }) => getNum(event.state) >= count,
      costTexts: [TEXTS.enough, TEXTS.short],
    };
  }
}
