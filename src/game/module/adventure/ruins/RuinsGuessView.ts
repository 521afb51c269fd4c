/*
 * Plays the cup game: the prize is shown under its cup, the cups are mixed, and one tap picks a
 * cup. `#shuffle` sets `#isReady` after the last swap, and until then `#choose` ignores taps. The
 * pick is sent while the cups are being lifted, and its gains wait in the base class for `finish`.
 * A cup keeps its index wherever it travels, so the index and not the place tells which one hides
 * the prize.
 */
import type { PointData } from 'pixi.js';
import { keepPictures } from '@/common/display/keepPictures';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { RuinsEventRow } from './RuinsConfig';
import { RuinsGameView } from './RuinsGameView';

const PAIRS = [
  [0, 1],
  [0, 2],
  [1, 2],
] as const;
const SWAPS = 11;
const SWAP_TIME = 300;
const ARC = 80;
const LIFT = 40;
const REVEAL = 2000;
const LIFTED = 'mgyj_img_tz2_png';

/** A prize goes under one of three cups, which then change places. */
export class RuinsGuessView extends skinned(RuinsGameView, 'RuinsGuessSkin') {
  readonly cups = [this.cupImg0, this.cupImg1, this.cupImg2] as const;
  #isReady = false;

  override open(row: RuinsEventRow): void {
    super.open(row);
    keepPictures(this, [LIFTED]);
    this.#isReady = false;
    for (const [index, cup] of this.cups.entries()) this.tap(cup, () => this.#choose(index));
    void this.#shuffle();
  }

  async #shuffle(): Promise<void> {
    const { cupPoint } = this.model;
    await this.wait(1000);
    this.#lift(cupPoint, true);
    await this.wait(1000);
    this.#lift(cupPoint, false);
    await this.wait(200);
    for (let swap = 0; swap < SWAPS; swap++) {
      const [one, other] = PAIRS[GameUtils.getRandom(PAIRS.length)] ?? PAIRS[0];
      // Both trips are set up before either cup has moved, so each takes the other's old x as its
      // goal. The opposite arcs lead them past each other.
      void this.#travel(this.cups[one], this.cups[other], -ARC);
      await this.#travel(this.cups[other], this.cups[one], ARC);
      await this.wait(SWAP_TIME);
    }
    this.#isReady = true;
  }

  /** A cup goes along a curve to where another one stands now. */
  #travel(cup: Image, { x: goal }: PointData, arc: number): Promise<boolean> {
    const { x, y } = cup;
    // Half way along x is the control point of a quadratic curve. From x 100 to 300 with an arc of
    // 80, a share of 0.5 gives x 200 and y + 40: the cup strays by half the arc and ends at its
    // old y.
    const middle = Math.trunc(x + (goal - x) / 2);
    const onChange = ({ share }: { share: number }) => {
      const rest = 1 - share;
      cup.position.set(
        rest ** 2 * x + 2 * share * rest * middle + share ** 2 * goal,
        y + 2 * share * rest * arc,
      );
    };
    return this.tween({ share: 0 }, { onChange }).to({ share: 1 }, SWAP_TIME).finished;
  }

  async #choose(chosen: number): Promise<void> {
    if (!this.#isReady) return;
    this.#isReady = false;
    void this.play(() => this.applyFunc(ProtoType.RUINS_CUP_REQ, chosen)).then((body) =>
      this.keepGains(body?.ob),
    );
    this.#lift(chosen, true);
    await this.wait(REVEAL);
    // The icon shows here only if the chosen cup hid the prize. Otherwise the other two are lifted
    // as well, to reveal where it was.
    if (!this.iconImg.visible) {
      for (const index of this.cups.keys()) if (index !== chosen) this.#lift(index, true);
      await this.wait(REVEAL);
    }
    this.finish();
  }

  #lift(index: number, isUp: boolean): void {
    const cup = this.cups[index];
    if (!cup) return;
    cup.source = isUp ? LIFTED : 'mgyj_img_tz1_png';
    cup.y += isUp ? -LIFT : LIFT;
    // Only the cup with the prize goes on. The icon takes the cup's present x, since the swaps
    // have moved the cup but not the icon.
    if (index !== this.model.cupPoint) return;
    this.iconImg.visible = isUp;
    this.iconImg.x = cup.x;
  }
}
