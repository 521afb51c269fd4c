/*
 * Shows one character with two labels: one rests in view, the other waits aside. `roll` slides
 * both by one place, puts the new digit back into the resting label and calls itself with one step
 * fewer until none is left, then calls `done`.
 */
import { removeTweens, tween } from '@/engine/motion/tween';
import { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';

const RESTING = 2;
const ASIDE = 90;
const STEP_TIME = 100;
const COLOR = 0xe6593c;

/** One character of a number. A digit rolls on as the next one slides in. */
export class DigitColumn extends Group {
  readonly #shown = this.#addLabel(RESTING);
  readonly #coming = this.#addLabel(-ASIDE);

  constructor(character: string, height: number) {
    super();
    this.width = character === '.' ? 26 : 50;
    this.height = height;
    this.#shown.text = character;
    for (const label of [this.#shown, this.#coming]) Object.assign(label, { width: this.width, height });
  }

  get character(): string {
    return this.#shown.text || ' ';
  }

  /** Turns so many steps up, or down below 0. */
  roll(steps: number, done?: () => void): void {
    if (!steps) {
      done?.();
      return;
    }
    const direction = Math.sign(steps);
    // The added 10 keeps the remainder from going negative: 0 turned down gives (0 - 1 + 10) % 10
    // = 9, and 9 turned up gives 0. A blank counts as 0.
    const next = (Number(this.character) + direction + 10) % 10;
    this.#coming.text = next;
    this.#coming.y = -direction * ASIDE;
    tween(this.#coming).to({ y: RESTING }, STEP_TIME);
    tween(this.#shown)
      .to({ y: direction * ASIDE }, STEP_TIME)
      .call(() => {
        this.stop();
        this.#shown.text = next;
        this.#shown.y = RESTING;
        this.#coming.text = '';
        // The count moves towards 0 from either side, so -3 goes on as -2.
        this.roll(steps - direction, done);
      });
  }

  stop(): void {
    removeTweens(this.#shown);
    removeTweens(this.#coming);
  }

  #addLabel(y: number): Label {
    return this.addChild(
      Object.assign(new Label(), { size: 84, color: COLOR, textAlign: 'center', verticalAlign: 'middle', y }),
    );
  }
}
