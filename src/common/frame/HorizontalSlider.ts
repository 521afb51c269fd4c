import { skinned } from '@/engine/ui/Component';
import { Slider } from '@/engine/ui/Slider';
import type { Numeric } from '@/framework/helpers/rewards';
import { Handler } from './Handler';

/**
 * A slider for a number, with the part below the number filled. Its handlers hear the player from when they are set;
 * there is nothing to open or to remove.
 */
export class HorizontalSlider extends skinned(Slider, 'HorizontalSliderSkin', {
  barDiStr: 'com_bar_di_png',
  barStr: 'com_bar_yellow_png',
  blockStr: 'com_btn_huad_png',
  /** The height of the bar under the knob. */
  sliderHeight: '20' as Numeric,
}) {
  readonly #change = new Handler();
  readonly #start = new Handler();

  constructor() {
    super();
    this.on('pointerdown', () => this.#start.run());
    this.on('changing', () => this.#change.run());
  }

  get miniNum(): number {
    return this.minimum;
  }
  set miniNum(value: number) {
    this.minimum = value;
  }

  get maxiNum(): number {
    return this.maximum;
  }
  set maxiNum(value: number) {
    this.maximum = value;
  }

  /** The number as it is shown, also while a finger moves it. Setting it calls the change handler. */
  get sliderValue(): number {
    return this.pendingValue;
  }
  set sliderValue(value: number) {
    this.resetSliderValue(value);
    this.#change.run();
  }

  /** Sets the number without calling a handler. */
  resetSliderValue(value: number): void {
    this.value = value;
  }

  setSliderChangeHandler(call: () => void, owner?: unknown): void {
    this.#change.set(call, owner);
  }

  setSliderStartHandler(call: () => void, owner?: unknown): void {
    this.#start.set(call, owner);
  }
}
