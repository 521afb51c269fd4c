/*
 * Turns horizontal finger movement into a whole step between two limits and shows that step as the
 * thumb's position. Drags and taps both go through `#dragTo`, which changes only the pending
 * number, and then `#settle`, which takes it over as the value. Layout reads the pending number,
 * so the thumb moves in steps.
 */
import type { FederatedPointerEvent } from 'pixi.js';
import type { Box } from './Box';
import { Component } from './Component';
import { makeDraggable } from './drag';
import { Image } from './Image';

/**
 * Chooses a whole number by dragging or tapping. Skin parts: `track`, `thumb` and optionally `trackHighlight`, the
 * filled track. While the finger is down `pendingValue` follows it with `changing`; letting go sets `value` and
 * emits `change`.
 */
export class Slider extends Component {
  #minimum = 0;
  #maximum = 10;
  #value = 0;
  #pending = 0;
  /**
   * Where the thumb's left edge would be without rounding or limits; small moves add up here until
   * they reach the next step.
   */
  #at = 0;

  constructor() {
    super();
    makeDraggable(this, {
      takes: (dx, dy) => this.enabled && Math.abs(dy) <= Math.abs(dx),
      dragStart: () => {
        this.#at = this.#shareOf(this.#pending) * this.#length;
      },
      dragMove: (dx) => this.#dragTo(this.#at + dx),
      dragEnd: () => this.#settle(),
    });
    this.on('pointertap', (event) => this.#tap(event));
  }

  get minimum(): number {
    return this.#minimum;
  }
  set minimum(value: number) {
    this.#minimum = value;
    this.value = this.#value;
  }
  get maximum(): number {
    return this.#maximum;
  }
  set maximum(value: number) {
    this.#maximum = value;
    this.value = this.#value;
  }

  get value(): number {
    return this.#value;
  }
  /**
   * Clamps to the current limits without emitting, and drops a pending choice. Set the limits
   * first: 50 under a maximum of 10 becomes 10 and stays 10 when the maximum rises.
   */
  set value(value: number) {
    this.#value = this.#allowed(value);
    this.#pending = this.#value;
    this.invalidateLayout();
  }

  /** What the value will be when the finger lets go. */
  get pendingValue(): number {
    return this.#pending;
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    const highlight = this.part<Box>('trackHighlight');
    const share = this.#shareOf(this.#pending);
    this.part<Box>('thumb')?.moveTo(share * this.#length, Number.NaN);
    if (highlight instanceof Image) highlight.showPart(0, 0, share, 1);
  }

  /** The way that the thumb can go. */
  get #length(): number {
    return this.width - (this.part<Box>('thumb')?.width ?? 0);
  }

  #dragTo(at: number): void {
    this.#at = at;
    // A thumb as wide as the slider leaves no way to go, and dividing by it must be avoided.
    const share = this.#length > 0 ? Math.min(1, Math.max(0, at / this.#length)) : 0;
    // With limits 0 and 10 and a way of 200, 87 gives 0.435, so 4, and the thumb is laid out at
    // 80.
    const value = this.#allowed(this.#minimum + share * (this.#maximum - this.#minimum));
    if (value === this.#pending) return;
    this.#pending = value;
    this.invalidateLayout();
    this.emit('changing');
  }

  #tap(event: FederatedPointerEvent): void {
    const half = (this.part<Box>('thumb')?.width ?? 0) / 2;
    // Puts the middle of the thumb, not its left edge, under the finger.
    this.#dragTo(event.getLocalPosition(this).x - half);
    this.#settle();
  }

  #settle(): void {
    if (this.#pending === this.#value) return;
    this.#value = this.#pending;
    this.emit('change');
  }

  #shareOf(value: number): number {
    const whole = this.#maximum - this.#minimum;
    return whole > 0 ? (value - this.#minimum) / whole : 0;
  }

  #allowed(value: number): number {
    const whole = this.#minimum + Math.round(value - this.#minimum);
    // The minimum wins where the limits cross.
    return Math.max(this.#minimum, Math.min(this.#maximum, whole));
  }
}
