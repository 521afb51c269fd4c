/*
 * Both setters hand their value to the base label first and then compare the number now shown with
 * the last one. A rise on stage restarts one tween, and leaving the stage ends it.
 */
import { Ease } from '@/engine/motion/Ease';
import { removeTweens, tween } from '@/engine/motion/tween';
import type { Rich } from '@/engine/text/Rich';
import { Label } from '@/engine/ui/Label';
import { growFromMiddle } from '@/framework/DisplayUtils';

const SWELLING = 300;

/** The score of a game. It swells for a moment whenever it has risen, so that every hit is seen to count. */
export class ScoreLabel extends Label {
  #score = 0;

  constructor() {
    super();
    growFromMiddle(this);
  }

  override get text(): string {
    return super.text;
  }
  override set text(value: string | number | null | undefined) {
    super.text = value;
    this.#compare();
  }

  override get textFlow(): Rich {
    return super.textFlow;
  }
  override set textFlow(value: Rich) {
    super.textFlow = value;
    this.#compare();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    removeTweens(this);
    // A tween cut off midway would leave the label enlarged when it is shown again.
    this.scale.set(1);
  }

  #compare(): void {
    // Takes the first run of digits: "x12" gives 12, and a text without digits gives 0.
    const score = Number(/\d+/.exec(this.text)?.[0] ?? 0);
    const hasRisen = score > this.#score;
    // Stored before the checks, so a rise off stage is not replayed later, and after a drop to 0
    // the next point counts as a rise.
    this.#score = score;
    if (!hasRisen || !this.onStage) return;
    removeTweens(this);
    tween<Label>(this).set({ scale: 1.5 }).to({ scale: 1 }, SWELLING, Ease.quadOut);
  }
}
