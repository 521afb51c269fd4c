import { round } from '../measures';
import { mix } from '../palette';
import { flipped } from '../svg';
import { border, cloth, shaded } from './cloth';
import type { Outfit } from './outfits';

/** A long cloak in the colours of a dress, behind somebody who flies; its hem waves, `wave` from -1 to 1. */
export function cloak({ robe, trim, apron = trim, thread }: Outfit, wave: number): string {
  const colour = apron === trim ? mix(trim, robe, 0.8) : apron;
  const side = (swing: number) => {
    const [out, low] = [round(138 + 9 * swing), round(286 - 8 * swing)];
    const hem = `C${-out + 22} ${low + 22} ${-out + 44} ${low - 6} -72 ${low + 10}C-48 ${low + 26} -24 ${low + 4} 0 ${low + 14}`;
    return [
      cloth(`M0 40L-26 42C-58 60 -92 170 -${out} ${low}${hem}Z`, colour, 2),
      shaded(
        `M-34 70C-58 130 -84 220 -${out - 26} ${low + 8}L-${out - 48} ${low + 6}C-76 220 -54 130 -34 70Z`,
      ),
      border(`M-${out} ${low}${hem}`, trim, 9, thread),
    ].join('');
  };
  return side(wave) + flipped(side(-wave));
}
