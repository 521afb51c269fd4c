import { ActivityPage } from '@/common/activity/ActivityPage';
import { toStore } from '@/common/activity/toStore';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { MCUtils } from '@/framework/effects/MCUtils';
import { type Cost, strArraytoItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { NydActConfig } from './NydActConfig';
import { NydActTurntableItem } from './NydActTurntableItem';
import { type NydEvent, poolOf } from './NydEvent';

registerComponents('nydact', { NydActTurntableItem });

const TEXTS = { choose: 13653, left: 13654, need: 13655, draws: 13656 };

/** The slots of the ring; the centre comes after them. */
const RING = 8;

/** The milliseconds of a tick of the light, the tick at which it slows down, and its last. */
const LIGHT = { tick: 60, slowFrom: 16, last: 37 };

/** Eight prizes on a ring around one that the player chooses. A light runs round and stops on what is won. */
export class NydActTurntableView extends skinned(ActivityPage<NydEvent>, 'NydActTurntableViewSkin') {
  readonly #slots = [
    this.item0,
    this.item1,
    this.item2,
    this.item3,
    this.item4,
    this.item5,
    this.item6,
    this.item7,
    this.item8,
  ];

  /** The slot on which the light stands. */
  lit = -1;
  /** The pool as it was before the draw under way, so that nothing gives the prize away. */
  #before: NydEvent['state']['pm'] | undefined;

  override open(...args: unknown[]): void {
    super.open(...args);
    this.tap(this.turnBtn, () => void this.#draw());
  }

  override refresh(): void {
    const { ts, tr, pm } = this.event.state;
    const drawn = this.#before ?? pm;
    const pool = poolOf({ pm: drawn });
    const isChosen = pool.length > RING;
    const need = NydActConfig.getInitNumber('LotteryNeed');
    for (const [place, slot] of this.#slots.entries()) {
      const id = pool[place] ?? -1;
      const [item] = strArraytoItemVo(NydActConfig.lottery.get(id)?.item);
      slot.visible = item !== undefined;
      if (item) slot.show(item, Boolean(drawn[id]));
    }
    if (isChosen) this.item8.playZjEff();
    this.chooseBtn.visible = !isChosen;
    this.turnBtn.setUsable(isChosen);
    MCUtils.getInstance().setLight(this.turnBtn, isChosen && ts > 0);
    this.tipLb.textFlow = isChosen
      ? trRich(TEXTS.left, pool.filter((id) => !drawn[id]).length)
      : trRich(TEXTS.choose);
    this.needLb.textFlow = trRich(TEXTS.need, need);
    this.timesLb.textFlow = trRich(TEXTS.draws, ts);
    this.bar.maximum = need;
    this.bar.value = tr;
  }

  async #draw(): Promise<void> {
    const { state } = this.event;
    if (this.#before) return;
    if (state.ts <= 0) {
      toStore(this.event);
      return;
    }
    this.#before = { ...state.pm };
    const answer = await this.applyFunc(ProtoType.YUANDAN_DRAW_REQ);
    if (answer?.ok && !answer.repeated) await this.#showAction(answer.body.ob);
    this.#before = undefined;
    this.refreshSoon();
  }

  /** When the tab closes before the end there is no result, and the prize only flies up. */
  async #showAction(rewardList: Cost | undefined): Promise<void> {
    const { state } = this.event;
    // The reply to the last draw may lay out the ring anew.
    const goal = poolOf({ pm: this.#before ?? state.pm }).indexOf(Number(state.did));
    let hasResult = false;
    this.own(() => hasResult || services.showItems(rewardList));
    if (!this.isShow()) return;
    if (goal >= 0) {
      await this.#runLight(goal);
      await this.#playEffect(this.#slots[goal] ?? this.item8);
    }
    hasResult = true;
    App.ViewManager.open(ViewConst.CommResultView, { rewardList });
  }

  /** For the centre prize the light runs its full time round the ring, then leaps inwards. */
  #runLight(goal: number): Promise<void> {
    return new Promise((landed) => {
      let count = 0;
      const countDown = () => {
        const isSlow = count >= LIGHT.slowFrom;
        const moves = !isSlow || count % 2 === 1;
        if (moves && isSlow && (this.lit === goal || count >= LIGHT.last)) {
          stop();
          if (goal >= RING) this.item8.playEff(true);
          landed();
        } else if (moves) {
          this.lit = (this.lit + 1) % RING;
          this.#slots[this.lit]?.playEff(isSlow);
        }
        count += 1;
      };
      const stop = this.every(LIGHT.tick, countDown);
      countDown();
    });
  }

  #playEffect({ x, y, width, height }: NydActTurntableItem): Promise<void> {
    const { lightGp } = this;
    const burst = (light: Image, from: number, to: number, time: number) =>
      this.tween(light).set({ alpha: 1, scale: from }).to({ alpha: 0, scale: to }, time);
    Object.assign(lightGp, { visible: true, x: x + width / 2, y: y + height / 2 });
    burst(this.light1Img, 1, 11, 600);
    burst(this.light2Img, 1, 4.5, 600).call(() => {
      lightGp.visible = false;
    });
    burst(this.light3Img, 4, 6, 400);
    burst(this.light4Img, 0.9, 2.02, 400);
    return this.wait(500);
  }
}
