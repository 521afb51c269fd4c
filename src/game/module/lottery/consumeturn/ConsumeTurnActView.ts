/*
 * Shows a wheel of twelve places, the player's progress towards the next spin and the spins left.
 * A tap on the button goes through the draw's rules: the check, the request, the turning of the
 * pointer, then the prizes. Progress is worked out anew from the thresholds and the deposit at
 * each refresh. The wheel's cells and its pointer both follow `state.ids`, and they are left alone
 * while a draw is busy.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { toStore } from '@/common/activity/toStore';
import { ShopType } from '@/common/config/ShopType';
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { Draw } from '@/common/lottery/Draw';
import { showDrawn } from '@/common/lottery/showDrawn';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { Pointer } from '@/game/module/lottery/shared/Pointer';
import { namedPrizes } from '@/game/module/lottery/shared/prizes';
import { type ConsumeTurnEvent, progressOf } from './ConsumeTurnEvent';

const PLACES = 12;
/**
 * One angle for each place, in the order of the places. The steps between them are uneven, so an
 * angle can't be computed from its place.
 */
const ARROW_ANGLES = [0, 31, 63, 94, 123, 155, 184, 213, 242.5, 271, 300, 330];
const TEXTS = {
  needed: 10684,
  left: 10686,
  time: 10688,
  over: 10231,
  count: 10689,
  help: 10691,
  noSpins: 10692,
  allEarned: 10693,
  bagFull: 10532,
};

/** The wheel whose spins are earned by spending. */
export class ConsumeTurnActView extends skinned(ActivityPage<ConsumeTurnEvent>, 'ConsumeTurnActSkin') {
  readonly #pointer = new Pointer(this.imgBright, this.imgArrow, {
    places: PLACES,
    laps: [300, 300, 300, 300, 400],
    arrowAngles: ARROW_ANGLES,
  });
  readonly #draw = new Draw(this, {
    rules: () => ({
      // A spin has no price: what limits it is `state.count`, which `#maySpin` checks.
      price: () => ({}),
      may: () => this.#maySpin(),
      send: () => this.applyFunc(ProtoType.ACT_CONSUMPTION_ROULETTE_REQ),
      result: (body) => showDrawn(namedPrizes(body)),
    }),
    // The target is read from the state, not from the reply, so the new cell must be in
    // `state.ids` before the effect runs.
    effect: (_body, scope) => this.#pointer.turnTo(this.#lastPlace, scope),
  });

  override open(activityId?: number): void {
    super.open(activityId);
    this.showTime(this.lbTime, { textId: TEXTS.time, endText: TEXTS.over });
    this.tap(this.goBtn, () => this.#draw.start(1));
    this.tap(this.lbWay, () => toStore(this.event, ShopType.XYF));
    this.tap(this.helpBtn, () => openHelp(TEXTS.help));
  }

  override refresh(): void {
    const { state, texts } = this.event;
    const { passed, level, nextLevel, curValue } = progressOf(texts.cost, state.deposit);
    const isDone = passed >= PLACES;
    // A threshold met exactly is still the current one, so the next is named in full. With
    // thresholds 100 and 200, a deposit of 100 needs 200 more; a deposit of 150 has 50 towards the
    // second and needs 150.
    const needed = curValue === level ? nextLevel : level - curValue;
    // Once all are passed, `curValue` is only the surplus beyond the last threshold, so the bar is
    // shown full instead.
    const shown = isDone ? level : curValue;
    this.lbLeft.textFlow = trRich(TEXTS.left, state.count);
    this.lbCost.textFlow = isDone ? trRich(TEXTS.allEarned) : trRich(TEXTS.needed, needed);
    this.lbPro.text = `${shown}/${level}`;
    this.bar.maximum = level;
    this.bar.value = shown;
    setShown(this.lbWay, !isDone);
    // While spins can still be earned the button works even without any, and a tap then tells why
    // nothing turns.
    this.goBtn.setUsable(!isDone || state.count !== 0);
    // The wheel gives nothing away while it turns.
    if (!this.#draw.isBusy) this.#showWheel();
  }

  #showWheel(): void {
    const { state, texts } = this.event;
    this.#pointer.restOn(this.#lastPlace);
    this.ring.show(
      texts.reward.map(({ item, isJp }, place) => ({
        item,
        count: trRich(TEXTS.count, item.v),
        isTagged: Boolean(isJp),
        isWon: state.ids.includes(place + 1),
      })),
    );
  }

  /**
   * Each refusal gives its own toast; missing spins are reported before a full bag.
   */
  #maySpin(): boolean {
    if (this.event.state.count <= 0) toast(TEXTS.noSpins);
    else if (!ItemUtils.getHasOneSpace()) toast(TEXTS.bagFull);
    else return true;
    return false;
  }

  /**
   * Cells count from 1 and places from 0, so a last cell of 5 gives place 4. Before the first win
   * it is place 0.
   */
  get #lastPlace(): number {
    return (this.event.state.ids.at(-1) ?? 1) - 1;
  }
}
