import type { Matrix } from 'pixi.js';
import type { TextAlign } from './alignment';

/** The text field that is typed into, as a keyboard sees it. It may change while it is typed into. */
export interface TypingField {
  readonly text: string;
  readonly prompt: string;
  readonly width: number;
  readonly height: number;
  readonly multiline: boolean;
  readonly digitsOnly: boolean;
  readonly maxChars: number;
  readonly size: number;
  readonly color: number;
  readonly textAlign: TextAlign;
  /** From the field's own points to those of the screen. */
  getGlobalTransform(): Matrix;
  /** Takes what the player wrote and gives back what the field made of it. */
  typed(text: string): string;
  /** The player is done, or went elsewhere. */
  blur(): void;
}

/** Brings the player's letters to a field: the page's own input element, or what a mini-game host offers. */
export interface Keyboard {
  /** Whether the keyboard shows the text in the field's place, so that the field must not draw it too. */
  readonly showsText: boolean;
  open(field: TypingField): Typing;
}

/** A keyboard that is open for a field. */
export interface Typing {
  /** Called in every frame: the field may have moved, or code changed its text. */
  follow(): void;
  close(): void;
}

let current: Keyboard | undefined;

export function keyboard(): Keyboard | undefined {
  return current;
}

/** Replaces the keyboard; a mini-game host's adapter and tests bring their own. */
export function setKeyboard(value: Keyboard | undefined): void {
  current = value;
}
