import { type ToneName, tones } from './palette';

/** A pictogram and its tone in one cell of a table: "fox amber". */
export type Look = `${string} ${ToneName}`;

const isTone = (word: string): word is ToneName => word in tones;

export function wishOf(look: Look): { icon: string; tone: ToneName } {
  const [icon = '', tone = ''] = look.split(' ');
  return { icon, tone: isTone(tone) ? tone : 'gold' };
}
