import type { Container } from 'pixi.js';
import { Pressable } from './Pressable';

/** A part that shows text. */
interface TextPart extends Container {
  text: string;
}

/**
 * What can be tapped: looks pressed while a finger is on it (skin state "down") and emits `pointertap`. The text
 * of `label` goes to the skin's part `labelDisplay`.
 */
export class PlainButton extends Pressable {
  #text = '';

  constructor() {
    super();
    // PixiJS keeps a plain field of this name; a button shows what is put there.
    Object.defineProperty(this, 'label', {
      configurable: true,
      enumerable: true,
      get: () => this.#text,
      set: (value: unknown) => this.#showText(String(value ?? '')),
    });
  }

  protected override skinChanged(): void {
    this.#showText(this.#text);
  }

  #showText(text: string): void {
    this.#text = text;
    const part = this.part<TextPart>('labelDisplay');
    if (part) part.text = text;
  }
}
