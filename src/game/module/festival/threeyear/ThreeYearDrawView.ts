/*
 * Shows the wishing tree, fills its slots and plays the fall of drawn prizes. A refresh passes the
 * event to the bar, whose draw calls back into `#drop` with the drawn ids. `#shown` links the two
 * halves: filling records which prize hangs in which slot, and dropping looks the ids up there.
 * While a draw is busy the slots are left alone, so that the ids still match what is seen.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { type Numeric, toItemVo } from '@/framework/helpers/rewards';
import type { Scope } from '@/framework/view/Scope';
import { takeAny } from '@/game/module/festival/shared/game/chance';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { PrizeType } from '@/game/module/festival/shared/jubilee/PrizeDraw';
import { dropOf, SLOT_PATHS, type Slot, SWINGS } from './dropMotion';
import { ThreeYearDrawItemNum } from './ThreeYearConst';
import type { ThreeYearEvent } from './ThreeYearEvent';
import { blessDraw, isDrawGiftRed } from './threeYearDraw';

const NUMBERS = [1, 2, 3, 4] as const;
/**
 * Four slots hold random prizes and `bestGp` the chosen one. The names are both keys of
 * `SLOT_PATHS` and parts of the skin.
 */
const SLOTS: readonly Slot[] = [...NUMBERS.map((number) => `itemGp${number}` as const), 'bestGp'];

/** The foot of the tree, around which the slots are shaken. */
const ROOT = { x: 306, y: 700 };

const TWINKLE = [
  ['lightImg1', { alpha: 0 }, [1000, { alpha: 0.5 }], [1000, { alpha: 0 }]],
  ['lightImg2', { alpha: 0.5 }, [1000, { alpha: 0 }], [1000, { alpha: 0.5 }]],
] as const satisfies KeyframeRow[];

/** The wishing tree: the chosen prize and four others hang in it, and fall when they are drawn. */
export class ThreeYearDrawView extends skinned(ActivityPage<ThreeYearEvent>, 'ThreeYearDrawViewSkin') {
  /** The rows that the slots show, and the run for which the four were filled. */
  readonly #shown = new Map<Slot, number | undefined>();
  /**
   * The run sits in an object because it can itself be undefined: no object means not filled yet,
   * an object with an undefined run means filled.
   */
  #filledFor: { run: Numeric | undefined } | undefined;

  override open(): void {
    super.open();
    // Forgetting the run makes the next refresh hang a new random choice, even if the run is the
    // same.
    this.#filledFor = undefined;
    const twinkle = playKeyframes(this, TWINKLE, { loop: true });
    this.own(() => twinkle.stop());
    for (const group of [this.effectGp1, this.effectGp2]) showClip(this.scope, group, '3zn_mc_xys_xx');
  }

  override refresh(): void {
    const { event } = this;
    this.frame.show(event);
    this.bar.show({
      event,
      prizeDraw: blessDraw,
      skipLook: { stroke: 1, strokeColor: Palette.black },
      effect: (ids, scope) => this.#drop(ids, scope),
    });
    MCUtils.getInstance().setBtnEffect(this.giftBtn, jyan_mc_tx, isDrawGiftRed(event), { scale: 0.7, y: 42 });
    // What hangs in the tree stays until it has fallen.
    if (this.bar.draw.isBusy) return;
    this.#fillSlots();
    this.#showChosen();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.allGp.origin.copyFrom(ROOT);
    this.#putBack();
    this.tap(this.stopGp, () => this.bar.draw.hurry());
    for (const part of [this.selectGp, this.changeBtn]) {
      this.tap(part, () => this.event.isEnd(true) || blessDraw.openChoice());
    }
  }

  /**
   * Fills the four slots once for a run. Later refreshes return early, or the random prizes would
   * change each time the event does.
   */
  #fillSlots(): void {
    const run = this.event.actData?.parVer;
    if (this.#filledFor && this.#filledFor.run === run) return;
    this.#filledFor = { run };
    const pool = blessDraw.prizesOf(this.event, 'good');
    // Normal prizes join only when there are fewer than four good ones: three good ones are topped
    // up, four are left as they are.
    if (pool.length < ThreeYearDrawItemNum) pool.push(...blessDraw.prizesOf(this.event, 'normal'));
    for (const number of NUMBERS) {
      // There may be no prize left to take. The slot is then recorded as undefined and its cell
      // gets no item.
      const prize = takeAny(pool);
      this.#shown.set(`itemGp${number}`, prize?.id);
      this[`itemCIR${number}`].data = { item: prize && toItemVo(prize.item), showNum: true };
      this[`tagImg${number}`].visible = Number(prize?.type) === PrizeType.good;
    }
  }

  #showChosen(): void {
    const prize = blessDraw.chosen(this.event);
    this.#shown.set('bestGp', prize?.id);
    this.selectGp.visible = !prize;
    this.changeBtn.visible = this.bestCIR.visible = prize !== undefined;
    if (prize) this.bestCIR.data = { item: toItemVo(prize.item), showNum: true };
  }

  /**
   * Plays the shaking and the fall, and resolves when the fall is over. A falling slot takes 450 +
   * 750 = 1200 milliseconds; if no slot falls, only the shaking of 450 remains.
   */
  #drop(ids: readonly number[], scope: Scope): Promise<unknown> {
    // A drawn prize that doesn't hang in the tree moves nothing, and one drawn twice falls once.
    const falling = SLOTS.filter((slot) => ids.some((id) => id === this.#shown.get(slot)));
    const [swings, drop] = [playKeyframes(this, SWINGS), playKeyframes(this, dropOf(falling))];
    this.stopGp.visible = true;
    this.changeBtn.visible = false;
    // Cleaning up belongs to the scope, so both motions stop and the slots return also when it
    // ends before the fall does.
    scope.own(() => {
      swings.stop();
      drop.stop();
      this.#putBack();
    });
    return drop.finished;
  }

  #putBack(): void {
    this.stopGp.visible = false;
    this.effectImg3.alpha = 0;
    for (const part of [this.allGp, this.effectImg1, this.effectImg2, this.effectImg3]) part.angle = 0;
    // The first point of a path is where the slot hangs, so `bestGp` returns to 256, 317.
    for (const slot of SLOTS) [this[slot].x, this[slot].y] = SLOT_PATHS[slot][0];
  }
}
