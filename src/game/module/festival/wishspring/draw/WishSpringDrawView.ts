/*
 * Lets the player draw from a pool of eight prizes laid out in a ring. The Draw object runs a draw
 * and calls back here for prices, the request, the labels and the pointer's turn, while refresh
 * fills texts, icons and buttons from the event's state. The turn looks up the winner in the pool
 * as last shown, so that pool must not change during a draw. Refreshing the pool for gold is a
 * path of its own: check, question, request.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { canPay, SHORT_OF_ITEM, says } from '@/common/shortage';
import { Ease } from '@/engine/motion/Ease';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { type Numeric, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import type { WishEvent } from '../WishEvent';
import { WishSpringConfig } from '../WishSpringConfig';
import { WishSpringDrawCostType, WishSpringDrawType } from '../WishSpringConst';
import { getDrawExchangeRed } from '../wishRules';

const TEXTS = {
  left: 13727,
  one: 13728,
  ten: 13729,
  question: 13730,
  cost: 13731,
  skip: 13739,
  notAgain: 13740,
};
const SLOTS = 8;
const LAPS = 3;
const BLINKS = 4;

/** Eight prizes around a pointer. The pool can be refreshed for gold. */
export class WishSpringDrawView extends skinned(ActivityPage<WishEvent>, 'WishSpringDrawViewSkin') {
  readonly draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => this.#turnPointer(scope),
  });
  /** The pool as it is shown: the pointer turns onto the prize before the reply's pool takes its place. */
  #showList: readonly Numeric[] = [];

  override open(): void {
    super.open();
    this.tap(this.skipBtn, () => this.draw.toggleSkip());
  }

  override refresh(): void {
    const { event, draw } = this;
    this.skipBtn.data = { isShow: draw.isSkipped, text: trRich(TEXTS.skip) };
    // During a draw only the skip button is updated. Filling in the new pool now would swap the
    // icons under the turning pointer and change the list in which it looks for its slot.
    if (draw.isBusy) return;
    // With `certain` at 50 and `ts` at 42 the text says 8; a `ts` beyond `certain` gives 0 and no
    // negative number.
    const left = Math.max(0, WishSpringConfig.getInitNumber('certain') - event.state.ts);
    this.tipLb.textFlow = trRich(TEXTS.left, left);
    this.#showPool(event.state.ps);
    this.oneBtn.data = draw.button(1);
    this.tenBtn.data = draw.button(10);
    this.refreshBtn.data = {
      btnLb: '',
      itemId: ItemIds.gold,
      needNum: WishSpringConfig.getInitNumber('refreshCost'),
      i18id1: TEXTS.cost,
      i18id2: TEXTS.cost,
      backcall: () => this.#refreshPool(),
    };
    MCUtils.getInstance().setBtnEffect(this.exchangeBtn, jyan_mc_tx, getDrawExchangeRed(event), {
      scale: 0.7,
      y: 42,
    });
  }

  #rules(): DrawRules {
    // Prices are stored in pairs of keys: a single draw reads the key ending in 1, any other count
    // the one ending in 2. Ten draws paid by ticket thus read `itemDraw2`.
    const cost = (key: string, count: number) =>
      toPair(WishSpringConfig.getInitValue(key + (count === 1 ? 1 : 2)));
    return {
      price: (count) => ({ ticket: cost('itemDraw', count), currency: cost('MoneyDraw', count) }),
      send: ({ count, kind }) =>
        this.applyFunc(
          ProtoType.CHUNJIE_DRAW_REQ,
          count,
          WishSpringDrawCostType[kind === 'currency' ? 'gold' : 'item'],
        ),
      may: ({ cost: price }) => canPay(price, says(SHORT_OF_ITEM)),
      skipId: SettingIds.WishSpringDraw,
      label: ({ count }) => tr(count === 1 ? TEXTS.one : TEXTS.ten),
      // Only a button that would be paid by ticket glows, and only while the event runs.
      glows: ({ kind }) => kind === 'ticket' && !this.event.isEnd(),
      costTexts: [TEXTS.cost, TEXTS.cost],
    };
  }

  #showPool(pool: readonly Numeric[]): void {
    this.#showList = pool.slice(0, SLOTS);
    for (let slot = 0; slot < SLOTS; slot++) {
      // A slot whose id has no turntable row gets an empty icon and a hidden head image, so
      // nothing of the previous pool stays behind.
      const prize = WishSpringConfig.turntable.get(pool[slot]);
      this.part<Image>(`iconImg${slot}`)!.source = prize ? ItemConfig.getItemIcon(toPair(prize.item).k) : '';
      this.part<Image>(`headImg${slot}`)!.visible = Number(prize?.type) === WishSpringDrawType.best;
    }
  }

  /**
   * Turns the pointer onto the prize just drawn and then blinks a light there. The promise settles
   * when the light has faded.
   */
  async #turnPointer(scope: Scope): Promise<void> {
    const { pointerImg, lightImg } = this;
    // Both sides are made numbers, because ids may come as text and indexOf compares strictly. A
    // prize that isn't in the shown pool gives -1, and the effect is over at once.
    const slot = this.#showList.map(Number).indexOf(Number(this.event.state.did));
    if (slot < 0) return;
    const { horizontalCenter, verticalCenter } = this.part<Image>(`iconImg${slot}`)!;
    Object.assign(lightImg, { horizontalCenter, verticalCenter, alpha: 0.2, visible: false });
    // Handed to the scope as its clean-up, so pointer and light return to rest with the scope and
    // not at the last step of the tweens.
    scope.own(() => {
      pointerImg.angle = 0;
      lightImg.alpha = 0;
    });
    // Slot 0 lies at angle 0 and each further slot an eighth of a turn on. Slot 3 ends at 360 * (3
    // + 3 / 8) = 1215 degrees: three full laps and 135 degrees.
    scope
      .tween(pointerImg)
      .set({ angle: 0 })
      .to({ angle: 360 * (LAPS + slot / SLOTS) }, 1000, Ease.circInOut);
    // The wait equals the pointer's 1000 ms, so the light appears as the pointer stops. With four
    // blinks of 400 ms and a fade of 130 ms this chain lasts 2730 ms, longer than the pointer's,
    // which is why it is the one awaited below.
    const light = scope.tween(lightImg).wait(1000).set({ visible: true });
    for (let blink = 0; blink < BLINKS; blink++) light.to({ alpha: 1 }, 200).to({ alpha: 0.2 }, 200);
    await light.to({ alpha: 0 }, 130).finished;
  }

  async #refreshPool(): Promise<void> {
    const { event } = this;
    const cost = WishSpringConfig.getInitNumber('refreshCost');
    // Who taps on hasn't seen the new pool yet.
    const send = async () => {
      const isDone = await this.answerTo(this.applyFunc(ProtoType.CHUNJIE_RESET_REQ));
      if (isDone) strayTaps.guard(this.refreshBtn);
    };
    // Gold is checked before the question, so nobody is asked to confirm a refresh they can't pay
    // for.
    if (this.draw.isBusy || !canPay([{ k: ItemIds.gold, v: cost }], says(SHORT_OF_ITEM))) return;
    const question = {
      contStr: trRich(TEXTS.question, cost, ItemConfig.getItemName(ItemIds.gold)),
      strHeight: 80,
      tipStr: trRich(TEXTS.notAgain),
      // The flag is kept on the event and not on this page, so it still holds when the page is
      // opened again.
      tipCallBack: () => {
        event.own.isShowDraw = true;
      },
      isLeftBtnShow: false,
    };
    // Once the flag is set, the question is skipped and the request goes out directly.
    if (event.own.isShowDraw || (await confirm(question))) await send();
  }
}
