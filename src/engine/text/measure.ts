import { DOMAdapter, type ICanvasRenderingContext2D } from 'pixi.js';

/** Numbers and names make ever new words, so a font forgets its words when it knows too many. */
const MOST_WORDS = 4000;

const fonts = new Map<string, Map<string, number>>();
let context: ICanvasRenderingContext2D | undefined;
let contextFont = '';

/** The width of a word in a font (as a canvas names it), measured once. */
export function measureWord(font: string, word: string): number {
  let words = fonts.get(font);
  if (!words) fonts.set(font, (words = new Map()));
  const known = words.get(word);
  if (known !== undefined) return known;
  if (words.size >= MOST_WORDS) words.clear();
  context ??= DOMAdapter.get().createCanvas(1, 1).getContext('2d')!;
  if (contextFont !== font) context.font = contextFont = font;
  const width = context.measureText(word).width;
  words.set(word, width);
  return width;
}
