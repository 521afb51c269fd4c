import type { Container, FederatedPointerEvent, Rectangle } from 'pixi.js';
import { clock } from '../clock';
import { areaOf } from './areaOf';
import { Label } from './Label';
import { Rhythm } from './Rhythm';

/** Figures, also Chinese ones: a row that only counts on is still the same to the player. */
const FIGURES = /[\d.,:零〇一二两三四五六七八九十百千万亿]+/g;

/** What the rows of a list said before they changed, and where: what the player goes by until the new ones are seen. */
export class FormerRows {
  readonly #rows: { place: Rectangle; face: readonly string[] }[] = [];
  /** The taps that are still meant for them, once the player sees what came after them; all are until then. */
  taps: Rhythm | undefined;

  constructor(readonly list: Container) {
    clock.beforeRender(() => {
      this.taps = new Rhythm(clock.now());
    });
  }

  /** Notes rows that are about to change. Of several changes before a frame only the first takes what was seen. */
  note(cells: readonly Container[]): void {
    for (const cell of cells) {
      const place = areaOf(cell);
      if (!this.#rows.some((row) => row.place.x === place.x && row.place.y === place.y))
        this.#rows.push({ place, face: faceOf(cell) });
    }
  }

  /**
   * Whether a tap has met a row that has taken the place of another. One that still says all that it said is the same,
   * though more may have come to it, as the word of a lucky hit; what has just come there can't have been meant.
   */
  isReplacedBy(
    cell: Container,
    { global, target }: Pick<FederatedPointerEvent, 'global' | 'target'>,
  ): boolean {
    const face = this.#rows.find(({ place }) => place.contains(global.x, global.y))?.face;
    if (!face) return false;
    const now = faceOf(cell);
    return (
      !face.every((words) => now.includes(words)) || !wordsOf(target).every((words) => face.includes(words))
    );
  }
}

/**
 * What the player tells a row by: its words without the figures. Records don't tell, since the same seat may be another
 * player's now, and most are made anew each time. Rows that sell things which only pictures or figures tell apart name
 * theirs in their `label`.
 */
function faceOf(cell: Container): string[] {
  return [cell.label, ...wordsOf(cell)];
}

/** All that is to be read in a part, without the figures. */
export function wordsOf(part: Container): string[] {
  if (!part.visible) return [];
  if (part instanceof Label) return [part.text.replace(FIGURES, '').trim()].filter(Boolean);
  return part.children.flatMap(wordsOf);
}
