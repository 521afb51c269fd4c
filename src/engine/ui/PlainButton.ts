import type { Container } from 'pixi.js';
import { Component } from './Component';
import { addPressed, removePressed } from './press';

/** A part that shows text. */
interface TextPart extends Container {
  text: string;
}

/**
 * What can be tapped: looks pressed while a finger is on it (skin state "down") and emits `pointertap`. The text
 * of `label` goes to the skin's part `labelDisplay`.
 */
export class PlainButton extends Component {
  #text = '';
  #down = false;

  constructor() {
    super();
    // PixiJS keeps a plain field of this name; a button shows what is put there.
    Object.defineProperty(this, 'label', {
      configurable: true,
      enumerable: true,
      get: () => this.#text,
      set: (value: unknown) => this.#showText(String(value ?? '')),
    });
    this.eventMode = 'static';
    this.on('pointerdown', () => this.#press(true));
    this.on('pointerup', () => this.#press(false));
    this.on('pointerupoutside', () => this.#press(false));
    this.on('pointercancel', () => this.#press(false));
  }

  /** True while a finger holds the button. */
  get isDown(): boolean {
    return this.#down;
  }

  release(): void {
    this.#press(false);
  }

  protected override skinChanged(): void {
    this.#showText(this.#text);
  }

  protected override updateState(): void {
    this.currentState = this.stateFor(this.#down);
  }

  protected stateFor(down: boolean): string {
    if (!this.enabled && this.hasState('disabled')) return 'disabled';
    return down && this.hasState('down') ? 'down' : '';
  }

  #showText(text: string): void {
    this.#text = text;
    const part = this.part<TextPart>('labelDisplay');
    if (part) part.text = text;
  }

  #press(down: boolean): void {
    if (down === this.#down) return;
    this.#down = down;
    if (down) addPressed(this);
    else removePressed(this);
    this.updateState();
  }
}
