import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { BaseButton } from '../button/BaseButton';

/** Milliseconds until a held button goes on by itself, and from one step to the next. */
const HOLD = 400;
const PACE = 70;

/**
 * Chooses a count: step by step, by a slider, typed, the least or the most. It never falls below its least, also where
 * the most is lower because nothing can be paid. A limit that stays the same leaves alone what is being typed. Emits
 * `change`.
 */
export class CountStepper extends skinned(BasePart, 'CountStepperSkin') {
  #least = 1;
  #most = 1;
  #value = 1;

  get least(): number {
    return this.#least;
  }
  set least(value: number) {
    if (value === this.#least) return;
    this.#least = value;
    this.#limit();
  }

  get most(): number {
    return this.#most;
  }
  set most(value: number) {
    if (value === this.#most) return;
    this.#most = value;
    this.#limit();
  }

  get value(): number {
    return this.#value;
  }
  set value(value: number) {
    const allowed = Math.max(this.#least, Math.min(this.#most, Math.floor(value) || 0));
    this.countInput.text = allowed;
    this.slider.resetSliderValue(allowed);
    if (allowed === this.#value) return;
    this.#value = allowed;
    this.emit('change');
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.#stepWith(this.minusBtn, -1);
    this.#stepWith(this.plusBtn, 1);
    this.leastBtn.on('pointertap', () => {
      this.value = this.#least;
    });
    this.mostBtn.on('pointertap', () => {
      this.value = this.#most;
    });
    this.slider.setSliderChangeHandler(() => {
      this.value = this.slider.sliderValue;
    });
    this.countInput.on('blur', () => {
      this.value = Number(this.countInput.text);
    });
    this.#limit();
  }

  #limit(): void {
    this.slider.miniNum = this.#least;
    this.slider.maxiNum = Math.max(this.#least, this.#most);
    this.value = this.#value;
  }

  /** Steps when a finger comes down, however fast the taps follow, and goes on while it stays. */
  #stepWith(button: BaseButton, step: number): void {
    const go = () => {
      this.value += step;
    };
    button.on('pointerdown', () => {
      go();
      this.after(HOLD, () => this.every(PACE, go));
    });
    for (const event of ['pointerup', 'pointerupoutside', 'pointercancel']) {
      button.on(event, () => this.beginScope());
    }
  }
}
