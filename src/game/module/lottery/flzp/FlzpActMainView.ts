/*
 * Lays the multipliers out in a ring and runs a draw over them. The draw's rules check the price
 * and the draws left, note the price and send the request; the effect then divides the gain by
 * that price to find which cell has won. The frame runs round to that cell and blinks there before
 * the items are shown. Texts and buttons follow the recharged total and the number of the next
 * draw.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ShopType } from '@/common/config/ShopType';
import { enter } from '@/common/gates';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { runOnto } from '@/common/lottery/drawEffects';
import { pointOnRing } from '@/common/lottery/pointOnRing';
import { offerRecharge } from '@/common/offerRecharge';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ReplyBody } from '@/framework/module/rows';
import { services } from '@/framework/services';
import type { Scope } from '@/framework/view/Scope';
import { gainsOf } from '@/game/module/lottery/shared/prizes';
import { FlzpActItem } from './FlzpActItem';
import { type FlzpEvent, getNextCost, getNextRecharge } from './FlzpEvent';

const RADIUS = 196;
const BLINKS = { interval: 150, repeats: 5 };

/** A ring of multipliers. The frame that runs round it stops on the one that a draw has brought. */
export class FlzpActMainView extends skinned(ActivityPage<FlzpEvent>, 'FlzpActMainSkin') {
  cells: FlzpActItem[] = [];
  /** The price of the draw that runs. */
  #paid = 0;
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (body, scope) => this.#run(body, scope),
    buttons: [this.drawBtn.btn, this.recordBtn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    const draws = this.event.texts.reward[0]?.draw ?? [];
    this.showTime(this.timeLb);
    this.tap(this.rechargeBtn, () => enter(ViewConst.Shop, ShopType.CZ));
    this.cells = draws.map(({ bei }, place) => {
      const cell = this.ringGp.addChild(new FlzpActItem(bei));
      // The place becomes a fraction of the full ring: with 8 cells, place 2 lies at 0.25.
      const { x, y } = pointOnRing(place / draws.length, RADIUS);
      // The point is meant for the middle of the cell, so half its size is taken off.
      cell.position.set(x - cell.width / 2, y - cell.height / 2);
      // The cells are added by hand on each opening, so they are tied to the view's lifetime and
      // destroyed with it.
      this.own(() => cell.destroy({ children: true }));
      return cell;
    });
  }

  override refresh(): void {
    const needed = getNextRecharge(this.event);
    const isOver = this.event.isEnd();
    this.leftLb.text = this.event.state.lt;
    // -1 means that no tier is left to unlock; the recharge button goes by the same sign.
    this.nextLb.text = needed < 0 ? '所有机会均已解锁' : `再充值 ${needed} 可多转一次`;
    this.nextLb.visible = !isOver;
    this.rechargeBtn.visible = needed >= 0 && !isOver;
    this.drawBtn.data = this.#draw.button(1);
    this.drawBtn.setBtnGray(!getNextCost(this.event));
  }

  async #run(body: ReplyBody, scope: Scope): Promise<void> {
    const { cells } = this;
    // The multiplier is recovered from the gain: 300 won for a price of 200 gives 1.5.
    const bei = (gainsOf(body)[0]?.v ?? 0) / this.#paid;
    // The nearest cell is taken, so a rounded gain still finds its multiplier. The sort works on a
    // copy because the order of `cells` is the order round the ring.
    const [won] = [...cells].sort((one, other) => Math.abs(one.bei - bei) - Math.abs(other.bei - bei));
    if (!won) return;
    const steps = scope.tween({});
    // Steps can go past the last cell over several rounds; the remainder brings them back to the
    // start.
    for (const [step, time] of runOnto(cells.indexOf(won), cells.length).entries()) {
      steps.call(() => this.#frame(cells[step % cells.length])).wait(time);
    }
    // The blinking flips the same frame, so it has to wait until the run has ended.
    await steps.finished;
    await won.playMc(scope, BLINKS.interval, BLINKS.repeats);
  }

  #frame(framed: FlzpActItem | undefined): void {
    for (const cell of this.cells) cell.setBianKuang(cell === framed);
  }

  #rules(): DrawRules {
    const { event } = this;
    const price = getNextCost(event);
    return {
      price: () => ({ currency: price }),
      may: ({ cost, isEnough }) => {
        // No price means that no further draw exists; a price without draws left means that more
        // must be unlocked first.
        if (!price || event.state.lt <= 0) services.toast(price ? '转动次数不足' : '所有机会均已用完');
        else if (cost && !isEnough) void offerRecharge(cost.k);
        else return true;
        return false;
      },
      send: () => {
        // Kept before sending, since the reply may move `nlt` on and `getNextCost` would then give
        // the price of the following draw. The 1 keeps the later division from dividing by zero.
        this.#paid = price?.v || 1;
        return event.applyFunc(ProtoType.ACT_REBATEROULETTE_LOTTERY_REQ);
      },
      result: (body) => services.showItems(gainsOf(body)),
      label: () => '转动',
    };
  }
}
