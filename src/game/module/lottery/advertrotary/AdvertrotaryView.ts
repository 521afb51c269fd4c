/*
 * A wheel whose draws are earned by watching adverts. Watching raises the count in the event's
 * state, a draw uses one up, and refresh shows what is left of both. A draw runs through Draw,
 * which takes its conditions, request and result from #rules and its motion from #turn. The ring
 * and the pointer both count places in the order of getRewardList, so they agree on where a prize
 * lies.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { deliverEarned } from '@/common/deliver';
import { GameUtils } from '@/common/GameUtils';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { showDrawn } from '@/common/lottery/showDrawn';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import type { Scope } from '@/framework/view/Scope';
import { Pointer } from '@/game/module/lottery/shared/Pointer';
import { coloredPrizes } from '@/game/module/lottery/shared/prizes';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import {
  type AdvertrotaryEvent,
  getLookNum,
  getNum,
  getRewardList,
  type RotaryBody,
} from './AdvertrotaryEvent';

/** The kind of advert that the host plays for the wheel. */
const ADVERT_KIND = 2;

/** The wheel that adverts pay for. What is won turns gray. */
export class AdvertrotaryView extends skinned(ActivityPage<AdvertrotaryEvent>, 'AdvertrotarySkin') {
  /**
   * The pointer holds this same object, and refresh writes the number of places into it. It must
   * be changed in place, never replaced, and stand above the pointer, as fields are set in order.
   */
  readonly #course = { places: 1, laps: [500, 360, 360] };
  readonly #pointer = new Pointer(this.lightImg, this.pointerImg, this.#course);
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (body, scope) => this.#turn(body, scope),
  });

  override open(activityId?: number): void {
    super.open(activityId);
    this.showTime(this.timeLb);
    this.tap(this.drawBtn, () => this.#draw.start(1));
    this.tap(this.watchBtn, () => this.#watch());
  }

  override refresh(): void {
    const { event } = this;
    const { isBusy } = this.#draw;
    // Both counts are differences and can fall below 0: 6 watched of 5 would give -1, shown as 0.
    this.lookLb.text = `还可观看 ${Math.max(0, getLookNum(event))} 次`;
    this.numLb.text = `可转动 ${Math.max(0, getNum(event))} 次`;
    this.watchBtn.setUsable(getLookNum(event) > 0);
    // Without draws the button is only gray, not disabled, so a tap still gets to the check in
    // #rules, which says why nothing happens.
    this.drawBtn.look = getNum(event) > 0 ? 'gold' : 'grey';
    this.drawBtn.enabled = !isBusy;
    // The wheel gives nothing away while it turns.
    if (isBusy) return;
    const rewards = getRewardList(event);
    // One place at least, even while there are no rewards. The pointer's course is changed
    // together with the ring.
    this.ring.places = this.#course.places = Math.max(1, rewards.length);
    this.ring.show(
      rewards.map(({ item, isBest, isGet }) => ({
        item,
        count: `×${item.v}`,
        isTagged: isBest,
        isWon: isGet,
      })),
    );
  }

  #watch(): void {
    const { event } = this;
    // The advert that the server is still told of may be the last.
    if (this.isAsking) return;
    // The count of adverts is passed as a function, so that it can be read anew and not just as it
    // stood before the request.
    const watched = () =>
      deliverEarned(
        () => event.state.t,
        () => this.applyFunc(ProtoType.WATCHDRAW_WATCH_REQ),
      );
    void platform.fireEvent(FireEventType.REWARDED_VIDEO_AD, watched, this, ADVERT_KIND);
  }

  async #turn({ rid }: RotaryBody, scope: Scope): Promise<void> {
    // A reply without a rid, or with one that is not on the wheel, gives -1, and the wheel does
    // not turn.
    const place = getRewardList(this.event).findIndex(({ id }) => id === rid);
    if (place >= 0) await this.#pointer.turnTo(place, scope);
  }

  #rules(): DrawRules<RotaryBody> {
    const { event } = this;
    return {
      // A draw has no price, since the adverts have already paid for it.
      price: () => ({}),
      may: () => {
        // The room in the bag is checked only when there is a draw to make, so a player without
        // draws hears of that first.
        if (getNum(event) > 0) return GameUtils.isBagSpace();
        services.toast('转动次数不足');
        return false;
      },
      send: () => event.applyFunc(ProtoType.WATCHDRAW_DRAW_REQ),
      result: ({ ob, rid }) => {
        // Rewards in the reply itself go first. Only when it has none is the prize looked up by
        // its rid, and an unknown rid gives an empty list.
        const won = getRewardList(event).flatMap(({ id, item }) => (id === rid ? [item] : []));
        showDrawn(coloredPrizes({ ob: ob ?? won }));
      },
    };
  }
}
