import { type Container, type PointData, Rectangle } from 'pixi.js';
import { clock } from '../clock';
import { Label } from './Label';

/** Figures, also Chinese ones: a row that only counts on is still the same to the player. */
const FIGURES = /[\d零〇一二两三四五六七八九十百千万亿]+/g;

/** What the rows of a list said before they changed, and where: what the player goes by until the new ones are seen. */
export class FormerRows {
  readonly #rows: { place: Rectangle; words: string }[];
  /** Since when the player sees what came after them. */
  end = Number.POSITIVE_INFINITY;

  constructor(
    readonly list: Container,
    cells: readonly Container[],
  ) {
    this.#rows = cells.map((cell) => {
      const [start, end] = [cell.toGlobal({ x: 0, y: 0 }), cell.toGlobal({ x: cell.width, y: cell.height })];
      return {
        place: new Rectangle(start.x, start.y, end.x - start.x, end.y - start.y),
        words: wordsOf(cell),
      };
    });
    clock.beforeRender(() => {
      this.end = clock.now();
    });
  }

  /** Whether the row that is there now has taken the place of one that said something else. */
  isReplacedBy(cell: Container, at: PointData): boolean {
    const former = this.#rows.find(({ place }) => place.contains(at.x, at.y));
    return former !== undefined && former.words !== wordsOf(cell);
  }
}

function wordsOf(part: Container): string {
  if (!part.visible) return '';
  if (part instanceof Label) return part.text.replace(FIGURES, '');
  return part.children.map(wordsOf).join('\n');
}
