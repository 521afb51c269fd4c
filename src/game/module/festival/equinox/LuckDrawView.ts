/*
 * Shows the draw page shared by two events, whose look supplies the message prefix and the names
 * of the popups. Refresh redraws the holder of the blessing, the player's wish and the draw
 * buttons from the event. While somebody holds the blessing, a timer counts the seconds on the
 * client and clears the holder once the time is up. The Draw object handles paying and sending,
 * and plays the burst through #burst.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { chance } from '@/common/activity/odds';
import { SettingIds } from '@/common/config/SettingIds';
import { GameUtils } from '@/common/GameUtils';
import { Draw } from '@/common/lottery/Draw';
import { keyframesIn } from '@/common/lottery/drawEffects';
import { perDraw } from '@/common/lottery/drawPrice';
import { WHIRL_BURST, WHIRL_BURST_LENGTH } from '@/common/lottery/whirlBurst';
import { clock } from '@/engine/clock';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatByType } from '@/framework/helpers/durationText';
import { toItemVo } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { requestId } from '@/framework/module/requestId';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { type EquinoxEvent, LOTTERY } from './EquinoxEvent';
import { totalWeight } from './wishes';

const TEXTS = {
  draws: 12040,
  chance: 12036,
  nobody: 10417,
  held: 12039,
  rules: 12050,
  skip: 731,
  animation: 9237,
  records: 11321,
  record: 11304,
};

/** The draw for a prize that the player has wished for, beside whoever holds the blessing. */
export class LuckDrawView extends skinned(ActivityPage<EquinoxEvent>, 'WomanActLuckDrawSkin') {
  /**
   * Set while the holder's timer runs and undefined otherwise, which is how #showHolder knows
   * whether to start one.
   */
  #stopCounting: (() => void) | undefined;

  readonly #draw = new Draw(this, {
    // The event is read when the rules are asked for, not while the fields are being set up.
    rules: () => {
      const { event } = this;
      return {
        price: perDraw(event.texts.param.ticket, event.texts.param.currency),
        // The prefix picks the message, such as SPRINGEQUINOX_LOTTERY_REQ or
        // GODDESSBLESS_LOTTERY_REQ; both send the count as num.
        send: ({ count }) => event.applyFunc(requestId(`${event.look.prefix}_LOTTERY_REQ`, LOTTERY), count),
        may: () => GameUtils.isBagSpace(),
        label: ({ count }) => tr(TEXTS.draws, count),
        // Buttons glow when tickets cover the draw, not when it would be paid in currency.
        glows: ({ kind, isEnough }) => kind === 'ticket' && isEnough,
        skipId: SettingIds.cfStore,
        outlasts: WHIRL_BURST_LENGTH,
      };
    },
    effect: (_body, scope) => this.#burst(scope),
    buttons: [this.ic1Btn.btn, this.ic2Btn.btn, this.recordBtn],
  });

  override open(...args: unknown[]): void {
    super.open(...args);
    // Every opening ends the timers of the one before.
    this.#stopCounting = undefined;
  }

  override refresh(): void {
    this.numLb.text = this.event.state.esn ?? 0;
    this.#showHolder();
    this.#showWish();
    this.drawBtn.data = { isShow: this.#draw.isSkipped, text: trRich(TEXTS.skip, trRich(TEXTS.animation)) };
    this.ic1Btn.data = this.#draw.button(1);
    this.ic2Btn.data = this.#draw.button(10);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.descLb.textFlow = trRich(TEXTS.rules);
    this.descLb2.textFlow = trRich(12037);
    this.noLb.textFlow = trRich(12038);
    this.iconLb.textFlow = trRich(12034);
    this.rewardLb.textFlow = trRich(10212);
    this.wishLb.textFlow = trRich(12032);
    for (const part of [this.wishLb, this.selectGp]) this.tap(part, () => this.#open('wish'));
    this.tap(this.rewardBtn, () => this.#open('reward'));
    this.tap(this.recordBtn, () => this.#showRecords());
    this.tap(this.drawBtn, () => this.#draw.toggleSkip());
  }

  #open(popup: 'wish' | 'reward'): void {
    App.ViewManager.open<number>(ViewConst[this.event.look.views[popup]], this.event.id);
  }

  #showRecords(): void {
    const voList = this.event.state.rcos;
    App.ViewManager.open(ViewConst.CommRecord, { title: tr(TEXTS.records), voList, lineText: TEXTS.record });
  }

  #showWish(): void {
    const { state, texts } = this.event;
    // Without a wish hidx is negative, so the lookup gives undefined and the page shows the place
    // to choose one. An index beyond the list ends the same way.
    const wish = texts.cost[0]?.[state.hidx];
    this.selectGp.visible = !wish;
    this.wishGp.visible = wish !== undefined;
    if (!wish) return;
    // The wished prize has its own weight from param, set against the total weight of the event's
    // prizes.
    const share = chance(texts.param.wishWeight, totalWeight(this.event));
    this.wishItem.data = { item: toItemVo(wish.item) };
    this.chanceLb.textFlow = trRich(TEXTS.chance, `${share}%`);
  }

  #showHolder(): void {
    const { holder } = this.event.own;
    this.holderGp.visible = holder !== undefined;
    this.noGp.visible = !holder;
    this.nameLb.textFlow = holder ? holder.fv.n : trRich(TEXTS.nobody);
    if (!holder) {
      this.#stopCounting?.();
      this.#stopCounting = undefined;
      return;
    }
    this.avatarBody.updatePeople(holder.fv);
    // Refresh can run many times during one holding; ??= keeps the running timer instead of adding
    // another.
    this.#stopCounting ??= this.every(1000, () => this.#count());
    // Counting at once fills in the time and the earnings without waiting a second for the first
    // tick.
    this.#count();
  }

  /** The server doesn't say when a holding is over. */
  #count(): void {
    const { own, texts } = this.event;
    const { allTime, rewardTime, earned } = texts.param;
    // The second under way counts as a whole one: 2500 ms after the start gives 2 + 1 = 3. With no
    // holder the value is allTime, which leads straight to the end below.
    const held = own.holder ? Math.floor((clock.now() - own.holder.since) / 1000) + 1 : allTime;
    // The holder must be cleared before #showHolder runs. It then takes the branch without a
    // holder, which stops the timer and doesn't call back here.
    if (held >= allTime) {
      own.holder = undefined;
      this.#showHolder();
      return;
    }
    this.timeLb.textFlow = trRich(TEXTS.held, formatByType(held * 1000, 1));
    // Items come per full rewardTime: 150 seconds held at 60 each show 2. A rewardTime of 0 shows
    // 0 instead of dividing by it.
    this.rewardIC.initItem(earned, String(rewardTime ? Math.floor(held / rewardTime) : 0));
  }

  #burst(scope: Scope): Promise<unknown> {
    this.effectGrp.visible = true;
    // Hiding belongs to the scope, so the group also goes when the effect ends before its
    // keyframes do.
    scope.own(() => {
      this.effectGrp.visible = false;
    });
    return keyframesIn(scope, this, WHIRL_BURST);
  }
}
