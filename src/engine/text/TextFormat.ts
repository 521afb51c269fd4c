import { TEXT_FONT } from './fonts';

/** How a piece of text looks. */
export interface TextFormat {
  readonly fontFamily: string;
  readonly size: number;
  readonly color: number;
  readonly bold: boolean;
  readonly italic: boolean;
  readonly underline: boolean;
  /** Width of the outline around the letters; 0 for none. */
  readonly stroke: number;
  readonly strokeColor: number;
  /** Extra space after each character. */
  readonly letterSpacing: number;
}

export const defaultFormat: TextFormat = {
  fontFamily: TEXT_FONT,
  size: 24,
  color: 0xffffff,
  bold: false,
  italic: false,
  underline: false,
  stroke: 0,
  strokeColor: 0x000000,
  letterSpacing: 0,
};

/** The font as a canvas wants it. */
export function fontOf(format: TextFormat): string {
  return `${format.italic ? 'italic ' : ''}${format.bold ? 'bold ' : ''}${format.size}px ${format.fontFamily}`;
}
