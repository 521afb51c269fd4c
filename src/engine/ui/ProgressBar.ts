import { clock } from '../clock';
import type { Box } from './Box';
import { Component } from './Component';
import { Image } from './Image';

/** A part that shows text. */
interface TextPart extends Box {
  text: string;
}

type FillDirection = 'right' | 'left';

/**
 * Shows how much of something is there. Skin parts: `thumb`, the full bar, of which the filled share is shown,
 * and optionally `labelDisplay` for the text of `textFor`.
 */
export class ProgressBar extends Component {
  /** Milliseconds that a change of the value takes to be shown; 0 shows it at once. */
  animation = 0;
  /** Makes the text from the value; nothing shows none. */
  textFor: (value: number, maximum: number) => string = (value, maximum) => `${value}/${maximum}`;

  #minimum = 0;
  #maximum = 100;
  #value = 0;
  #direction: FillDirection = 'right';
  #shown = 0;
  #stopSteps: (() => void) | undefined;

  get minimum(): number {
    return this.#minimum;
  }
  set minimum(value: number) {
    this.#minimum = value;
    this.#show(this.share);
  }
  get maximum(): number {
    return this.#maximum;
  }
  set maximum(value: number) {
    // A screen that is drawn again while the bar fills sets the same one.
    const isNew = value !== this.#maximum;
    this.#maximum = value;
    if (isNew) this.#show(this.share);
    this.#showText();
  }

  get value(): number {
    return this.#value;
  }
  set value(value: number) {
    this.#value = value;
    this.#showText();
    this.#stopSteps?.();
    this.#stopSteps = undefined;
    if (this.animation && this.onStage) this.#glide();
    else this.#show(this.share);
  }

  /** Where the bar grows to. */
  get direction(): FillDirection {
    return this.#direction;
  }
  set direction(value: FillDirection) {
    this.#direction = value;
    this.#show(this.#shown);
  }

  /** The filled share, from 0 to 1. */
  get share(): number {
    const whole = this.#maximum - this.#minimum;
    return whole > 0 ? Math.min(1, Math.max(0, (this.#value - this.#minimum) / whole)) : 0;
  }

  protected override childrenCreated(): void {
    this.#show(this.share);
    this.#showText();
  }

  protected override skinChanged(): void {
    this.#show(this.#shown);
    this.#showText();
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    this.#show(this.#shown);
  }

  protected override leaveStage(): void {
    this.#stopSteps?.();
    this.#stopSteps = undefined;
    this.#show(this.share);
  }

  #glide(): void {
    const from = this.#shown;
    const start = clock.now();
    this.#stopSteps = clock.onFrame('motion', () => {
      const time = Math.min(1, (clock.now() - start) / this.animation);
      this.#show(from + (this.share - from) * time * (2 - time));
      if (time < 1) return;
      this.#stopSteps?.();
      this.#stopSteps = undefined;
    });
  }

  #show(share: number): void {
    this.#shown = share;
    const thumb = this.part<Image>('thumb');
    if (!(thumb instanceof Image)) return;
    if (this.#direction === 'right') thumb.showPart(0, 0, share, 1);
    else thumb.showPart(1 - share, 0, 1, 1);
  }

  #showText(): void {
    const part = this.part<TextPart>('labelDisplay');
    if (part) part.text = this.textFor(this.#value, this.#maximum);
  }
}
