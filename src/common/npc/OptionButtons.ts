import { Component, skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseButton } from '../button/BaseButton';

/** Something that the player can answer. */
export interface Option {
  label: string;
  /** What it does. While a promise that it returns is open, no other answer is taken. */
  choose(): unknown;
}

/** The answers to what somebody has said, a button each, one below the other. */
export class OptionButtons extends skinned(Component, 'OptionButtonsSkin', {
  colour: '0xfffaf1' as Numeric,
  buttonWidth: 480,
}) {
  readonly #buttons: BaseButton[] = [];
  #options: readonly Option[] = [];
  #isAnswering = false;

  /** Those that are shown. */
  get buttons(): readonly BaseButton[] {
    return this.#buttons.slice(0, this.#options.length);
  }

  show(options: readonly Option[]): void {
    this.#options = options;
    this.btnGrp.removeChildren();
    options.forEach(({ label }, index) => {
      this.#buttons[index] ??= this.#makeButton(index);
      this.btnGrp.addChild(this.#buttons[index]).label = label;
    });
  }

  #makeButton(index: number): BaseButton {
    const { colour, buttonWidth: width } = this;
    const button = Object.assign(new BaseButton(), {
      bgStr: 'qy_btn_xuanzean_png',
      colour,
      width,
      height: 68,
    });
    button.on('pointertap', () => void this.#choose(index));
    return button;
  }

  async #choose(index: number): Promise<void> {
    if (this.#isAnswering) return;
    this.#isAnswering = true;
    try {
      await this.#options[index]?.choose();
    } finally {
      this.#isAnswering = false;
    }
  }
}
