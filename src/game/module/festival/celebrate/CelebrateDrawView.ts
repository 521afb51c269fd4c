/*
 * Runs the lucky draw page: six prizes, buttons for one and ten draws, and links to the packs, the
 * ranking and the odds. `Draw` leads each draw by the rules given here: price and means are
 * checked, the request is sent, the light of `#run` goes round, and the result is shown. `refresh`
 * writes the state to the screen but leaves the countdown alone while a draw is busy. One tap
 * guard serves both the draws and the skip box.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { GameUtils } from '@/common/GameUtils';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { DrawLinks } from '@/common/lottery/DrawLinkItem';
import { showDrawn } from '@/common/lottery/showDrawn';
import { canPay } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toPairList } from '@/framework/helpers/rewards';
import { TapGuard } from '@/framework/helpers/TapGuard';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import type { DrawnBody } from '@/game/module/festival/shared/DrawnBody';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { HolidayDrawType } from '@/game/module/festival/shared/holiday/holidayDraw';
import { OFFERING, showShortCosts, wonPrizes } from '@/game/module/festival/shared/holiday/luckyPrizes';
import { CelebrateConfig } from './CelebrateConfig';
import type { CelebrateEvent } from './CelebrateEvent';
import { isDrawGiftRed } from './celebrateOffers';

const TEXTS = { short: 14647, enough: 14648, skip: 14649, draws: 14650, tips: 14651 };

/** The milliseconds after a draw or a tap on the skip box in which neither is taken. */
const GUARD = 300;

/** The light goes round the prizes in this order, counted from 1; the result comes with its last step. */
const RUN = { order: [4, 5, 6, 2, 3, 1], step: 100, steps: 25 };

/** The lucky draw: a light runs over six prizes around a tree. */
export class CelebrateDrawView extends skinned(ActivityPage<CelebrateEvent>, 'CelebrateDrawViewSkin') {
  readonly draw = new Draw(this, {
    // A draw's effect doesn't look at the answer: the light takes the same path whatever was won.
    rules: () => this.#rules(),
    effect: (_body, scope) => this.#run(scope),
  });
  /**
   * The place in this list ties a panel to its prize in the `show` setting and, less 1, to the
   * numbers in `RUN.order`.
   */
  readonly #prizes = [
    this.itemCDP1,
    this.itemCDP2,
    this.itemCDP3,
    this.itemCDP4,
    this.itemCDP5,
    this.itemCDP6,
  ];
  /**
   * Shared on purpose: a tap on the skip box also holds up a draw that follows within 300
   * milliseconds, and the other way round.
   */
  readonly #guard = new TapGuard();

  override open(...args: unknown[]): void {
    super.open(...args);
    const shown = toPairList(CelebrateConfig.getInitValue('show'));
    // With fewer than six prizes set, the panels left over get undefined and hide.
    for (const [place, panel] of this.#prizes.entries()) panel.show(shown[place]);
    this.tipsLb.textFlow = trRich(TEXTS.tips, CelebrateConfig.getInitNumber('desire'));
    showClip(this.scope, this.effectGp1, 'hlsd_mc_xybg', { blendMode: 'add' });
    showClip(this.scope, this.effectGp2, 'hlsd_mc_xybg', { blendMode: 'add', frameRate: 8 });
    // A tap on the running light hurries the draw on.
    this.tap(this.showGp, () => this.draw.hurry());
    this.tap(this.skipSB, () => this.#guard.isGreaterThan(GUARD) && this.draw.toggleSkip());
  }

  override refresh(): void {
    const { event, draw } = this;
    const link = (icon: string, viewId: number) => ({ icon, open: () => App.ViewManager.open(viewId) });
    // The count starts anew with a best prize, so it mustn't tell of one before the light does.
    if (!draw.isBusy) this.countLb.text = String(Math.max(CelebrateConfig.drawMax - event.state.times, 1));
    this.skipSB.data = { isShow: draw.isSkipped, text: trRich(TEXTS.skip) };
    this.oneBtn.data = draw.button(1);
    this.tenBtn.data = draw.button(10);
    showShortCosts([this.oneBtn, this.tenBtn], TEXTS.enough, TEXTS.short);
    this.linkList.items = [
      { ...link('hlsd_btn_lb_png', ViewConst.CelebrateDrawGiftView), isLit: isDrawGiftRed(event) },
      link(DrawLinks.ranking, ViewConst.CelebrateDrawRankView),
      link(DrawLinks.odds, ViewConst.CelebrateDrawShowView),
    ];
  }

  #rules(): DrawRules<DrawnBody> {
    return {
      event: this.event,
      price: (count) => CelebrateConfig.drawPrice(count),
      may: ({ cost }) => canPay(cost, OFFERING),
      // Null stands for a request that wasn't sent because the guard still holds. The arguments
      // keep the order that the request's `body` expects, and each kind of payment other than
      // currency goes out as an item.
      send: ({ count, kind }) =>
        this.#guard.isGreaterThan(GUARD)
          ? this.applyFunc(
              ProtoType.CHRISTMASTWO_DRAW_REQ,
              count,
              HolidayDrawType[kind === 'currency' ? 'gold' : 'item'],
            )
          : null,
      glows: ({ kind }) => kind === 'ticket',
      skipId: SettingIds.Celebrate,
      result: (body) => showDrawn(wonPrizes(CelebrateConfig.draw, body)),
      label: ({ count }) => tr(TEXTS.draws, GameUtils.parseNumberToChinese(count)),
    };
  }

  #run(scope: Scope): Promise<void> {
    this.currentState = 'running';
    // Tied to the scope and not to the last step, so the page leaves the running state also when
    // the effect is cut short.
    scope.own(() => {
      this.currentState = '';
    });
    // Counts the steps already made. Steps 1 to 24 flash a prize, which is four rounds of six;
    // step 25 flashes none and ends the wait, 2500 milliseconds after the start.
    let steps = 0;
    return new Promise((done) => {
      scope.every(RUN.step, () => {
        // The first step has the remainder 0 and so place 4, which is the panel at index 3; the
        // seventh starts again there.
        const place = RUN.order[steps % RUN.order.length]!;
        if (++steps >= RUN.steps) done();
        else this.#prizes[place - 1]?.highlight(scope);
      });
    });
  }
}
