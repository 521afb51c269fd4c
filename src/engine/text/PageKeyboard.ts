/*
 * Lets the player type into a field drawn on the canvas by laying a real input or textarea exactly
 * over it. Each opening makes one element; what is typed goes to the field's `typed`, and the text
 * that returns is what the element then shows. `follow` copies the field's text, look and place to
 * the element again, so it has to be called when these change. A blur is only reported to the
 * field: the element stays until `close`.
 */
import { TEXT_FONT } from './fonts';
import type { Keyboard, Typing, TypingField } from './keyboard';
import { LINE_HEIGHT } from './layoutText';
import { cssColor } from './paintText';

interface Screen {
  readonly canvas: HTMLCanvasElement;
  /** The size of the canvas in the points that fields count in. */
  readonly screen: { readonly width: number };
}

/** Lays an input element of the page over the field while it is typed into. */
export class PageKeyboard implements Keyboard {
  readonly showsText = true;

  constructor(readonly screen: Screen) {}

  open(field: TypingField): Typing {
    return new PageTyping(this.screen, field);
  }
}

class PageTyping implements Typing {
  readonly #element: HTMLInputElement | HTMLTextAreaElement;
  #style = '';
  #closed = false;
  /** While characters are being put together from letters, the element's text is not yet the player's. */
  #composing = false;

  constructor(
    readonly screen: Screen,
    readonly field: TypingField,
  ) {
    this.#element = document.createElement(field.multiline ? 'textarea' : 'input');
    this.#element.autocomplete = 'off';
    this.#element.spellcheck = false;
    this.#element.value = field.text;
    this.follow();
    document.body.append(this.#element);
    this.#element.addEventListener('input', this.#input);
    this.#element.addEventListener('compositionend', this.#commit);
    this.#element.addEventListener('keydown', this.#keyDown);
    this.#element.addEventListener('blur', this.#blur);
    // Listens in the capture phase, so a handler further down can't stop the event before it is
    // seen here.
    document.addEventListener('pointerdown', this.#pointerDown, true);
    this.#element.focus();
    this.#element.setSelectionRange(field.text.length, field.text.length);
  }

  follow(): void {
    const { field } = this;
    const element = this.#element;
    element.placeholder = field.prompt;
    element.inputMode = field.digitsOnly ? 'numeric' : 'text';
    // During composition the element holds letters the field has not received yet, and writing its
    // text would wipe them out.
    if (!this.#composing && element.value !== field.text) element.value = field.text;
    const style = this.#styleNow();
    if (style !== this.#style) element.style.cssText = this.#style = style;
  }

  close(): void {
    if (this.#closed) return;
    // Set before the element is removed, since removing a focused element can fire `blur`, which
    // must not reach the field any more.
    this.#closed = true;
    document.removeEventListener('pointerdown', this.#pointerDown, true);
    this.#element.remove();
  }

  readonly #input = (event: Event) => {
    this.#composing = (event as InputEvent).isComposing;
    if (!this.#composing) this.#commit();
  };

  readonly #commit = () => {
    this.#composing = false;
    const element = this.#element;
    const accepted = this.field.typed(element.value);
    if (element.value === accepted) return;
    // The caret keeps its distance from the end, since characters refused before it shift it. With
    // "12a3" and the caret after the "a", the distance is 1; when "123" is accepted the caret
    // lands at 2, still before the "3".
    const fromEnd = element.value.length - (element.selectionStart ?? element.value.length);
    element.value = accepted;
    const caret = Math.max(0, accepted.length - fromEnd);
    element.setSelectionRange(caret, caret);
  };

  readonly #keyDown = (event: Event) => {
    const { key, isComposing } = event as KeyboardEvent;
    // An Enter during composition belongs to the input method and must not end the typing.
    if (key === 'Enter' && !isComposing && !this.field.multiline) this.#element.blur();
  };

  /** Touches on the canvas keep the focus where it is, as the game takes them for itself. */
  readonly #pointerDown = (event: Event) => {
    if (event.target !== this.#element) this.#element.blur();
  };

  readonly #blur = () => {
    if (this.#closed) return;
    if (this.#composing) this.#commit();
    this.field.blur();
  };

  #styleNow(): string {
    const { field } = this;
    const { canvas, screen } = this.screen;
    const page = canvas.getBoundingClientRect();
    // Page pixels for one point of the stage. A canvas shown 400 wide for a screen of 800 gives
    // 0.5, so a field at `tx` 100 lies 50 from the canvas's left edge. Sizes in the style stay in
    // points, as the matrix scales them.
    const scale = page.width / screen.width;
    const { a, b, c, d, tx, ty } = field.getGlobalTransform();
    const matrix = [
      a * scale,
      b * scale,
      c * scale,
      d * scale,
      page.left + tx * scale,
      page.top + ty * scale,
    ];
    return [
      'position:fixed;left:0;top:0;margin:0;padding:0;border:0;outline:0;background:none;resize:none',
      `transform-origin:0 0;transform:matrix(${matrix.map((value) => value.toFixed(4)).join()})`,
      `box-sizing:border-box;width:${field.width}px;height:${field.height}px`,
      `font:${field.size}px ${TEXT_FONT};color:${cssColor(field.color)};text-align:${field.textAlign}`,
      field.multiline ? `line-height:${Math.ceil(field.size * LINE_HEIGHT)}px` : '',
    ].join(';');
  }
}
