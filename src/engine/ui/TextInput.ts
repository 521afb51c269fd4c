import { Container, type DestroyOptions } from 'pixi.js';
import { clock } from '../clock';
import { stage } from '../Stage';
import type { TextAlign } from '../text/alignment';
import { keyboard, setKeyboard, type Typing, type TypingField } from '../text/keyboard';
import { LINE_HEIGHT } from '../text/layoutText';
import { PageKeyboard } from '../text/PageKeyboard';
import { parseColor } from '../text/parseColor';
import { boxed, type Size } from './Box';
import { Label } from './Label';

let focused: TextInput | undefined;

/**
 * A field to write into, one line or several. Emits `focus`, `blur`, and `change` whenever the player changed
 * the text; text set by code changes silently.
 */
export class TextInput extends boxed(Container) implements TypingField {
  /** Only the digits of what is typed are taken. */
  digitsOnly = false;
  /**
   * The most characters that can be typed, as a text's `length` counts them: an emoji is two. 0 for any number. A longer
   * text can be changed, but gets no longer.
   */
  maxChars = 0;

  #text = '';
  #prompt = '';
  #color = 0xffffff;
  #promptColor = 0x999999;
  #multiline = false;
  #typing: Typing | undefined;
  #unfollow: (() => void) | undefined;
  readonly #label = new Label();

  constructor() {
    super();
    this.#label.maxLines = 1;
    this.#label.verticalAlign = 'middle';
    this.addChild(this.#label);
    this.eventMode = 'static';
    this.cursor = 'text';
    this.on('pointertap', this.focus, this);
  }

  get text(): string {
    return this.#text;
  }
  set text(value: string | number | null | undefined) {
    this.#text = String(value ?? '');
    this.#show();
  }

  /** Shown while the field is empty. */
  get prompt(): string {
    return this.#prompt;
  }
  set prompt(value: string) {
    this.#prompt = value;
    this.#show();
  }
  get promptColor(): number {
    return this.#promptColor;
  }
  set promptColor(value: number | string) {
    this.#promptColor = parseColor(value) ?? this.#promptColor;
    this.#show();
  }

  get multiline(): boolean {
    return this.#multiline;
  }
  set multiline(value: boolean) {
    this.#multiline = value;
    this.#label.verticalAlign = value ? 'top' : 'middle';
    this.invalidateSize();
  }

  get color(): number {
    return this.#color;
  }
  set color(value: number | string) {
    this.#color = parseColor(value) ?? this.#color;
    this.#show();
  }
  get size(): number {
    return this.#label.size;
  }
  set size(value: number) {
    this.#label.size = value;
    this.invalidateSize();
  }
  get textAlign(): TextAlign {
    return this.#label.textAlign;
  }
  set textAlign(value: TextAlign) {
    this.#label.textAlign = value;
  }

  get isFocused(): boolean {
    return focused === this;
  }

  /** Lets the player write; another field that was written into is left. */
  focus(): void {
    if (focused === this) return;
    focused?.blur();
    focused = this;
    if (!keyboard() && stage.renderer) setKeyboard(new PageKeyboard(stage.renderer));
    this.#typing = keyboard()?.open(this);
    this.#unfollow = clock.onFrame('render', () => this.#follow());
    this.#show();
    this.emit('focus');
  }

  blur(): void {
    if (focused !== this) return;
    focused = undefined;
    this.#unfollow?.();
    this.#typing?.close();
    this.#typing = undefined;
    this.#show();
    this.emit('blur');
  }

  /** What the player wrote, from the keyboard; returns what is taken of it. */
  typed(text: string): string {
    let accepted = this.digitsOnly ? text.replace(/\D/g, '') : text;
    if (!this.#multiline) accepted = accepted.replace(/[\r\n]+/g, ' ');
    if (this.maxChars > 0) accepted = this.#cut(accepted);
    if (accepted !== this.#text) {
      this.text = accepted;
      this.emit('change');
    }
    return accepted;
  }

  override destroy(options?: DestroyOptions): void {
    this.blur();
    this.#label.destroy();
    super.destroy(options);
  }

  protected override measure(): Size {
    return { width: this.size * 8, height: Math.ceil(this.size * LINE_HEIGHT) };
  }

  protected override arrange(width: number, height: number): void {
    const lines = Math.floor(height / Math.ceil(this.size * LINE_HEIGHT));
    this.#label.maxLines = this.#multiline ? Math.max(1, lines) : 1;
    this.#label.give(width, height);
  }

  protected override leaveStage(): void {
    this.blur();
  }

  /** What is too much goes where it was written, so that nothing is lost that stands behind it. */
  #cut(text: string): string {
    let excess = Math.min(text.length - this.#text.length, text.length - this.maxChars);
    if (excess <= 0) return text;
    const held = Array.from(this.#text);
    const written = Array.from(text);
    const grown = written.length - held.length;
    const start = written.findIndex((character, index) => character !== held[index]);
    let end = written.length;
    while (end > start + Math.max(0, grown) && written[end - 1] === held[end - 1 - grown]) end--;
    while (excess > 0) excess -= written.splice(--end, 1)[0]!.length;
    return written.join('');
  }

  #follow(): void {
    let shown = true;
    for (let at: Container | null = this; at; at = at.parent) shown &&= at.visible;
    if (shown) this.#typing?.follow();
    else this.blur();
  }

  #show(): void {
    const label = this.#label;
    const text = this.#text;
    label.color = text ? this.#color : this.#promptColor;
    label.text = text || this.#prompt;
    if (text && !this.#multiline) this.#showEnd(Array.from(text));
    label.visible = !(this.#typing && keyboard()?.showsText);
  }

  /** Of a line that is too long its end is seen, where one writes on. */
  #showEnd(characters: string[]): void {
    if (!this.#label.isCut) return;
    const showFrom = (start: number) => {
      this.#label.text = `…${characters.slice(start).join('')}`;
      return !this.#label.isCut;
    };
    let [first, last] = [1, characters.length];
    while (first < last) {
      const middle = Math.floor((first + last) / 2);
      if (showFrom(middle)) last = middle;
      else first = middle + 1;
    }
    showFrom(last);
  }
}
