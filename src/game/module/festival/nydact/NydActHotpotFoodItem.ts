import { playOnce } from '@/common/display/playOnce';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';

const POINTS = 13676;
const LIFE = 3000;
const BOB = { height: 6, time: 1410 };
const COLORS = { gain: 0xfaebdc, loss: 0xf97171 };

/** How each of the seven kinds sinks, and how it is picked up. */
const EFFECTS = [
  { sink: 'hdyd_mc_fnjxc', tap: 'hdyd_mc_fnjq' },
  { sink: 'hdyd_mc_mdxc', tap: 'hdyd_mc_mdjq' },
  { sink: 'hdyd_mc_hhxc', tap: 'hdyd_mc_hhjq' },
  { sink: 'hdyd_mc_yxxc', tap: 'hdyd_mc_yxjq' },
  { sink: 'hdyd_mc_opxc', tap: 'hdyd_mc_opjq' },
  { sink: 'hdyd_mc_dgxc', tap: 'hdyd_mc_dgjq' },
  { sink: 'hdyd_mc_mtxc', tap: 'hdyd_mc_mtjq' },
] as const;

/** The nine spots of the pot, and how long a food rises there. */
export const SPOTS = [
  [70, 20, 830],
  [190, 15, 750],
  [300, 20, 910],
  [40, 95, 580],
  [190, 95, 750],
  [335, 95, 580],
  [45, 170, 910],
  [190, 185, 910],
  [325, 170, 910],
] as const;

/** What a food needs of its game. */
export interface Pot {
  /** The free spots, from 1. */
  readonly pos: number[];
  /** Adds the points of a food that was tapped. */
  refreshLb(points: number): void;
}

/** A food that bobs in the pot until it is tapped or sinks. Its spot is free again when it has left. */
export class NydActHotpotFoodItem extends skinned(BasePart, 'NydActHotpotFoodItemSkin') {
  /** Its kind and its spot, both from 1, and its points. */
  type = 0;
  pos = 0;
  integral = 0;
  /** Stops its life's timer; undefined while it takes no taps. */
  #stopLife: (() => void) | undefined;

  constructor(private readonly pot: Pot) {
    super();
    strayTaps.allow(this.tapGp);
    this.tap(this.tapGp, () => this.#take());
  }

  /** Puts it out. It must be on the stage. */
  setData(pos: number, type: number, icon: string, integral: number): void {
    const [x, y, rise] = SPOTS[pos - 1] ?? SPOTS[0];
    Object.assign(this, { pos, type, integral, x, y });
    Object.assign(this.iconImg, { source: icon, visible: true, alpha: 0 });
    this.numLb.visible = false;
    this.tween(this.iconImg).to({ alpha: 1 }, 500);
    this.tween(this.position, { loop: true })
      .to({ y: y - BOB.height }, rise)
      .to({ y }, BOB.time - rise);
    this.#stopLife = this.after(LIFE, () => void this.#leave(this.#effects.sink, -55, -42));
  }

  protected override leaveStage(): void {
    super.leaveStage();
    if (this.pos && !this.pot.pos.includes(this.pos)) this.pot.pos.push(this.pos);
    this.#stopLife = undefined;
    this.type = this.pos = this.integral = 0;
  }

  get #effects() {
    return EFFECTS[this.type - 1] ?? EFFECTS[0];
  }

  #take(): void {
    const { integral, numLb } = this;
    if (!this.#stopLife) return;
    this.pot.refreshLb(integral);
    // Its points rise over the food behind it.
    this.parent?.addChild(this);
    numLb.textFlow = trRich(POINTS, integral > 0 ? `+${integral}` : integral);
    Object.assign(numLb, { visible: true, y: 0, color: integral > 0 ? COLORS.gain : COLORS.loss });
    this.tween(numLb).to({ y: -50 }, 500);
    void this.#leave(this.#effects.tap, -185, -225);
  }

  async #leave(effect: string, x: number, y: number): Promise<void> {
    this.#stopLife?.();
    this.#stopLife = undefined;
    this.iconImg.visible = false;
    await playOnce(this.scope, this.effGp, effect, { x, y });
    this.removeFromParent();
  }
}
