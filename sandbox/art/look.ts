import { type ToneName, tones } from './palette';
import type { PictureWish } from './pictures';

/** A pictogram and its tone in one cell of a table: "fox amber". */
export type Look = `${string} ${ToneName}`;

const isTone = (word: string): word is ToneName => word in tones;

/** The pictures of entries, each by what it reads and its look. */
export function entries(
  rows: Record<string, readonly [text: string, look: Look]>,
  shared: PictureWish = {},
): Record<string, PictureWish> {
  return Object.fromEntries(
    Object.entries(rows).map(([name, [text, look]]) => [name, { ...shared, text, ...wishOf(look) }]),
  );
}

export function wishOf(look: Look): { icon: string; tone: ToneName } {
  const [icon = '', tone = ''] = look.split(' ');
  return { icon, tone: isTone(tone) ? tone : 'gold' };
}
