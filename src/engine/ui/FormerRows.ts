import { type Container, type PointData, Rectangle } from 'pixi.js';
import { clock } from '../clock';
import { Label } from './Label';
import { Rhythm } from './Rhythm';

/** Figures, also Chinese ones: a row that only counts on is still the same to the player. */
const FIGURES = /[\d.,:零〇一二两三四五六七八九十百千万亿]+/g;

/** What the rows of a list said before they changed, and where: what the player goes by until the new ones are seen. */
export class FormerRows {
  readonly #rows: { place: Rectangle; face: string }[] = [];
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
      const [start, end] = [cell.toGlobal({ x: 0, y: 0 }), cell.toGlobal({ x: cell.width, y: cell.height })];
      const place = new Rectangle(start.x, start.y, end.x - start.x, end.y - start.y);
      if (!this.#rows.some((row) => row.place.x === place.x && row.place.y === place.y))
        this.#rows.push({ place, face: faceOf(cell) });
    }
  }

  /** Whether the row that is there now has taken the place of another. */
  isReplacedBy(cell: Container, at: PointData): boolean {
    const former = this.#rows.find(({ place }) => place.contains(at.x, at.y));
    return former !== undefined && former.face !== faceOf(cell);
  }
}

/**
 * What the player tells a row by: its words without the figures. Rows that sell things which only pictures or figures tell
 * apart name theirs in their `label`.
 */
function faceOf(cell: Container): string {
  return `${cell.label}\n${wordsOf(cell)}`;
}

function wordsOf(part: Container): string {
  if (!part.visible) return '';
  if (part instanceof Label) return part.text.replace(FIGURES, '');
  return part.children.map(wordsOf).join('\n');
}
