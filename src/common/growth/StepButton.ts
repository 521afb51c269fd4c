import { App } from '@/framework/App';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { tr } from '@/framework/tr';
import { BaseButton } from '../button/BaseButton';
import { relabel } from '../button/relabel';
import type { Step } from './step';
import { takeStep } from './takeStep';

/** What a button reads and does. */
export interface StepAction {
  /** A text id, or the text. */
  label: number | string;
  run(): void;
  /** What a tap asks for, where that isn't the step shown: a single pill for one key, `step({})` for nothing. */
  needs?: Step;
  /** Whether it glows, where that isn't while the step shown is ready. It is never gray then. */
  glows?: boolean;
  /** Gray and deaf. At the top it always is; one that can't be paid is gray and says why. */
  isGray?: boolean;
  short?: Parameters<typeof takeStep>[2];
}

/** The button of a step: it glows while the step is ready and is gray while it isn't. A tap takes it or tells why not. */
export class StepButton extends BaseButton {
  #take: (() => void) | undefined;

  constructor() {
    super();
    this.on('pointertap', () => this.#take?.());
  }

  show(step: Step, action: StepAction): void {
    const { label, needs = step, glows = step.ready } = action;
    const isUsable = !step.top && !action.isGray;
    relabel(this, typeof label === 'number' ? tr(label) : label);
    this.enabled = isUsable;
    this.setGrey(!isUsable || !(needs.ready || glows));
    this.#take = isUsable ? () => takeStep(needs, () => action.run(), action.short) : undefined;
    App.MCUtils.setBtnEffect(this, fatxan_mc_txtx, isUsable && glows);
  }
}
