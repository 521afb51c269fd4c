import { type Container, type FederatedPointerEvent, type PointData, Rectangle } from 'pixi.js';
import { clock } from '../clock';
import { Label } from './Label';
import { PlainButton } from './PlainButton';
import { PAUSE_TO_PAY, Rhythm } from './Rhythm';
import { timeOf } from './timeOf';

/** Figures, also Chinese ones: a row that only counts on is still the same to the player. */
const FIGURES = /[\d.,:零〇一二两三四五六七八九十百千万亿]+/g;

/** Where a tap was made, and what the button there said. */
export interface TapMade extends PointData {
  act: string;
}

/** What the rows of a list said before they changed, and where: what the player goes by until the new ones are seen. */
export class FormerRows {
  readonly #rows: { place: Rectangle; face: string }[] = [];
  /** The taps that are still meant for them, once the player sees what came after them; all are until then. */
  taps: Rhythm | undefined;

  constructor(
    readonly list: Container,
    private readonly last: TapMade,
  ) {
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

  /**
   * Whether a tap in a row was meant for the one whose place that has taken. Who goes on claiming means the next row too
   * after a while. Where he would be led away instead, only a pause shows that he has seen it, and a longer one where he
   * would buy.
   */
  isMeant(tap: FederatedPointerEvent, cell: Container): boolean {
    const { x, y } = tap.global;
    const former = this.#rows.find(({ place }) => place.contains(x, y));
    if (!former || former.face === faceOf(cell)) return false;
    if (!this.taps) return true;
    const time = timeOf(tap);
    const act = wordsOf(tap.target);
    // It says nothing but figures.
    const isPrice = !act.trim() && /\d/.test(textOf(tap.target));
    const isSameAct = act === this.last.act && !isPrice;
    if (isSameAct || !(tap.target instanceof PlainButton)) return this.taps.includes(time);
    const isSamePlace = former.place.contains(this.last.x, this.last.y);
    return this.taps.goesOn(time, isPrice && isSamePlace ? PAUSE_TO_PAY : undefined);
  }
}

/**
 * What the player tells a row by: its words without the figures. Rows that sell things which only pictures or figures tell
 * apart name theirs in their `label`.
 */
function faceOf(cell: Container): string {
  return `${cell.label}\n${wordsOf(cell)}`;
}

/** What a part says, without the figures. */
export function wordsOf(part: Container): string {
  return textOf(part).replace(FIGURES, '');
}

function textOf(part: Container): string {
  if (!part.visible) return '';
  return part instanceof Label ? part.text : part.children.map(textOf).join('\n');
}
