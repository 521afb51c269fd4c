import { App } from '@/framework/App';
import type { Light } from '@/framework/effects/MCUtils';
import { tr } from '@/framework/tr';
import { BaseButton } from '../button/BaseButton';
import type { Shortage } from '../shortage';
import type { Step } from './step';
import { takeStep } from './takeStep';

/** What a button reads and does. */
export interface StepAction {
  /** A text id, or the text. */
  label: number | string;
  run(): void;
  /** What a tap asks for, where that isn't the step shown: a single pill for one key, `step({})` for nothing. */
  needs?: Step;
  /** Whether it glows; not unless told. */
  glows?: Light;
  /** Gray and deaf, as it always is at the top. */
  isGray?: boolean;
  /** What a tap does when the player can't pay: unless given, it names what is missing and shows where to get it. */
  short?: Shortage;
}

/** The button of a step. A tap takes it or tells why not. */
export class StepButton extends BaseButton {
  #take: (() => void) | undefined;

  constructor() {
    super();
    // Only the first tap may be meant for what was there before: whoever goes on raises this, whatever lies between.
    this.costs = true;
    this.on('pointertap', () => {
      this.costs = false;
      this.#take?.();
    });
  }

  show(step: Step, action: StepAction): void {
    const { label, needs = step, glows = false, short } = action;
    const isUsable = !step.top && !action.isGray;
    this.label = typeof label === 'number' ? tr(label) : label;
    this.setUsable(isUsable);
    this.#take = isUsable ? () => takeStep(needs, () => action.run(), short) : undefined;
    App.MCUtils.setLight(this, isUsable && glows);
  }
}
