import { clock } from '../clock';

/** In which a keyboard has gone after its field was left, in milliseconds. */
const LEAVING = 1000;
/** So much shows below a field, in the window's points. */
const BELOW = 24;

/**
 * Where the canvas lies on the page. It fills its host, but a keyboard that makes the window smaller leaves it as it is:
 * the canvas moves up until the field shows. Nothing moves away under a finger.
 */
export class CanvasPlace {
  width = 0;
  height = 0;
  #changed = true;
  #touched = false;
  #typed = Number.NEGATIVE_INFINITY;

  /** Calls back when the canvas gets another size. */
  constructor(
    readonly host: HTMLElement,
    readonly canvas: HTMLCanvasElement,
    readonly resized: (width: number, height: number) => void,
  ) {
    new ResizeObserver(() => (this.#changed = true)).observe(host);
    window.addEventListener('pointerdown', () => (this.#touched = true), true);
    for (const end of ['pointerup', 'pointercancel']) {
      window.addEventListener(end, () => (this.#touched = false), true);
    }
  }

  /** Follows the host, in every frame. */
  follow(): void {
    if (!this.#changed || this.#touched) return;
    const { clientWidth: width, clientHeight: height } = this.host;
    const field = typedField();
    if (field) this.#typed = clock.now();
    if (width === this.width && height < this.height && clock.now() - this.#typed < LEAVING) {
      if (field) this.#show(field, height);
      return;
    }
    this.#changed = false;
    this.canvas.style.transform = '';
    this.width = width;
    this.height = height;
    this.resized(width, height);
  }

  #show(field: Element, height: number): void {
    const box = field.getBoundingClientRect();
    const { top } = this.canvas.getBoundingClientRect();
    const up = Math.min(box.top - top, box.bottom - top + BELOW - height, this.height - height);
    this.canvas.style.transform = `translateY(${-Math.max(0, up)}px)`;
  }
}

function typedField(): Element | undefined {
  const { activeElement } = document;
  return activeElement?.matches('input, textarea') ? activeElement : undefined;
}
