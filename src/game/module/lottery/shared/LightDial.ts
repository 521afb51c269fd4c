import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import type { Rich, Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';
import type { Dial } from './Dial';

const TITLE = 11479;
const FADE = 460;

const BURST = [
  ['lightImg1', { alpha: 1, scale: 1 }, [600, { alpha: 0, scale: 11 }]],
  ['lightImg2', { alpha: 1, scale: 1 }, [600, { alpha: 0, scale: 4.5 }]],
  ['lightImg3', { alpha: 1, scale: 4 }, [400, { alpha: 0, scale: 6 }]],
  ['lightImg4', { alpha: 1, scale: 0.9 }, [400, { alpha: 0, scale: 2.02 }]],
  ['effectGroup', { visible: true }, 600, [0, { visible: false }]],
] as const satisfies KeyframeRow[];

/** From the start of the burst to the result. */
const UNTIL_RESULT = 500;

/** How the light of one wheel runs. */
export interface LightRun {
  disc: string;
  /** How long it stays on each cell in turn, round and round, when the prize lies on this place of so many. */
  stays(place: number, places: number): readonly number[];
  /** The burst comes from the prize, not from the middle. */
  burstsOnPrize?: boolean;
  /** The clip that plays in a cell that it reaches. */
  clip: string;
  /** A ring goes along with it. */
  hasRing: boolean;
  count(count: number): Words;
}

/** A wheel whose cells light up in turn, and then a burst. The records stand in its middle. */
export class LightDial extends skinned(BasePart, 'LightDialSkin') implements Dial {
  constructor(private readonly run: LightRun) {
    super();
    this.discImg.source = run.disc;
    this.titleLb.textFlow = trRich(TITLE);
  }

  show(prizes: Parameters<Dial['show']>[0]): void {
    this.ring.show(prizes.map(({ rw, ex }) => ({ item: rw, count: this.run.count(rw.v), isTagged: ex })));
  }

  setRecord(lines: Rich): void {
    this.recordLb.textFlow = lines;
  }

  showAction(scope: Scope, place: number): Promise<unknown> {
    if (this.run.burstsOnPrize) this.effectGroup.position.copyFrom(this.ring.pointOf(place));
    const steps = scope.tween({});
    for (const [step, time] of this.run.stays(place, this.ring.places).entries())
      steps.call(() => this.#light(step % this.ring.places)).wait(time);
    return steps.call(() => this.#burst()).wait(UNTIL_RESULT).finished;
  }

  #light(place: number): void {
    const { clip, hasRing } = this.run;
    // The draw goes on to its end, also when its screen has closed.
    if (this.destroyed) return;
    const { effectImg, clipGp } = this.ring.cells[place]!;
    this.tween(effectImg).set({ alpha: 1, visible: true }).to({ alpha: 0 }, FADE).set({ visible: false });
    MCUtils.getInstance().removeBtnEffect(clipGp, clip);
    this.clip(clipGp, clip, { centred: true, playNum: 1 });
    this.circleImg.position.copyFrom(this.ring.pointOf(place));
    this.circleImg.visible = hasRing;
  }

  #burst(): void {
    if (this.destroyed) return;
    this.circleImg.visible = false;
    this.scope.play(playKeyframes(this, BURST));
  }
}
