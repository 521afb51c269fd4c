/*
 * Draws for an amount of money and plays it on a digit roller before the prizes are shown. The
 * draw takes its price from the event's current row and sends the request; the reply feeds `#roll`
 * as the effect and `#showResult` as the result, and both read the same amount from it, the first
 * gain. `refresh` can run in the middle of this, so it holds the records back as long as the draw
 * is busy.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { Draw } from '@/common/lottery/Draw';
import { pause } from '@/common/lottery/drawEffects';
import { prizesOf, showDrawn } from '@/common/lottery/showDrawn';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { ReplyBody } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { gainsOf, recordLines } from '@/game/module/lottery/shared/prizes';
import { type MammonEvent, nextPrice } from './MammonEvent';

const TEXTS = { skip: 9237, record: 10528 };
/** What four digits can show. */
const ROLLER_MOST = 9999;
const ROLL = { spins: 5, time: 1600, settling: 800 };

/** The god of wealth, and below him the digits that roll to what he gives. */
export class MammonActView extends skinned(ActivityPage<MammonEvent>, 'MammonActViewSkin') {
  /**
   * `rules` is a function, so price and glow come from the event as it is when the draw asks.
   * `buttons` is read once, while the view is being built, so the skin's parts must exist by then.
   */
  readonly #draw = new Draw(this, {
    rules: () => ({
      price: () => ({ currency: nextPrice(this.event) }),
      send: () => this.applyFunc(ProtoType.ACT_MAMMONBLESS_DRAW_REQ),
      skipId: SettingIds.cfStore,
      result: (body) => this.#showResult(body),
      label: () => '迎财神',
      glows: () => this.event.getActEff(),
    }),
    effect: (body, scope) => this.#roll(body, scope),
    buttons: [this.drawBtn.btn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    this.showTime(this.timeLb);
    this.tap(this.skipBtn, () => this.#draw.toggleSkip());
  }

  override refresh(): void {
    const { state } = this.event;
    this.leftLb.text = state.nm;
    this.skipBtn.data = { isShow: this.#draw.isSkipped, text: trRich(TEXTS.skip) };
    this.drawBtn.data = this.#draw.button(1);
    // The records would tell the number before the digits do.
    if (!this.#draw.isBusy) this.recordLb.textFlow = recordLines(state.rcos, TEXTS.record);
  }

  #roll(body: ReplyBody, scope: Scope): Promise<void> {
    this.largeGp.visible = false;
    this.roller.start(amountOf(body), ROLL.spins, ROLL.time);
    // Holds the draw for 1600 + 800 = 2400, so that the digits have come to rest before the result
    // follows.
    return pause(scope, ROLL.time + ROLL.settling);
  }

  /** A number that is too long for the digits takes their place. */
  #showResult(body: ReplyBody): void {
    const amount = amountOf(body);
    if (this.isShow()) {
      // 9999 still fits the digits; from 10000 on the large label is shown.
      this.largeGp.visible = amount > ROLLER_MOST;
      this.largeLb.text = amount;
      this.roller.start(amount, 0);
    }
    // Stands outside the check above, so the prizes are shown even when the page no longer is.
    showDrawn(prizesOf(body));
  }
}

function amountOf(body: ReplyBody): number {
  // A reply without gains counts as 0.
  return gainsOf(body)[0]?.v ?? 0;
}
