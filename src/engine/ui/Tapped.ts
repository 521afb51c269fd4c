import type { Container, PointData, Rectangle } from 'pixi.js';
import { areaOf } from './areaOf';
import { Cell } from './Cell';
import { Label } from './Label';
import { PlainButton } from './PlainButton';
import { Scroller } from './Scroller';

/** Figures and their signs, also Chinese ones: what only counts on is still the same to the player. */
const FIGURES = /[-+\d.,:零〇一二两三四五六七八九十百千万亿]+/g;

/** What the player goes by who taps on: the button that he has tapped, or the rows of its list, as they stood there. */
export class Tapped {
  readonly area: Rectangle;
  readonly #faces: readonly { place: Rectangle; kind: unknown; words: readonly string[] }[];
  /** The row that was tapped. */
  readonly #row: number | undefined;
  /** What the tapped part said at the last look; nothing while it is away. */
  #said: string | undefined;

  private constructor(
    private readonly part: Cell | PlainButton,
    /** All that the tap has gone through, from the stage on. */
    readonly path: readonly Container[],
  ) {
    const list = isRow(part) ? part.parent! : undefined;
    this.#row = isRow(part) ? part.itemIndex : undefined;
    this.area = seenAreaOf(list ?? part);
    this.#faces = (list?.children.filter(isRow) ?? [part]).map((one) => ({
      place: areaOf(one),
      kind: one.constructor,
      words: wordsOf(one),
    }));
    this.noticesChange();
  }

  /** What a tap has met on its way from the stage. */
  static on(path: readonly Container[]): Tapped | undefined {
    const part = partOn(path);
    return part && new Tapped(part, path);
  }

  /** Looks at the tapped part: whether it says something else than at the last look, or has gone or come. */
  noticesChange(): boolean {
    const { part, path } = this;
    const before = this.#said;
    this.#said = isShown(part) ? wordsOf(part).join() : undefined;
    // The cell may just have made room for another row, as the player scrolls.
    const isOther = isRow(part) && (!part.onStage || part.itemIndex !== this.#row);
    return this.#said !== before && !(isOther && path.some((at) => at instanceof Scroller && at.isScrolling));
  }

  /**
   * Whether a tap meets what stood there, though it may have been made anew, or more words may have come beside it, as
   * those of a lucky hit.
   */
  isStillAt({ x, y }: PointData, path: readonly Container[]): boolean {
    const part = partOn(path);
    const face = this.#faces.find(({ place }) => place.contains(x, y));
    if (!part || part.constructor !== face?.kind) return false;
    const words = wordsOf(part);
    const isSame = face.words.every((word) => words.includes(word));
    return isSame && wordsOf(path.at(-1)!).every((word) => face.words.includes(word));
  }
}

/** The row on the way of a tap, or else the button. */
function partOn(path: readonly Container[]): Cell | PlainButton | undefined {
  return path.find(isRow) ?? path.findLast((part) => part instanceof PlainButton);
}

function isRow(part: Container): part is Cell {
  return part instanceof Cell && part.itemIndex >= 0;
}

/**
 * All that is to be read in a part, without the figures. Rows that sell things which only pictures or figures tell apart
 * name theirs in their `label`.
 */
function wordsOf(part: Container): string[] {
  if (!part.visible) return [];
  if (part instanceof Label) return [part.text.replace(FIGURES, '').trim()].filter(Boolean);
  const words = part.children.flatMap(wordsOf);
  return isRow(part) ? [part.label, ...words] : words;
}

function isShown(part: Cell | PlainButton): boolean {
  for (let at: Container | null = part; at; at = at.parent) if (!at.visible) return false;
  return part.onStage;
}

/** What scrolls is seen only within its window. */
function seenAreaOf(part: Container): Rectangle {
  const area = areaOf(part);
  for (let at = part.parent; at; at = at.parent) if (at instanceof Scroller) area.fit(areaOf(at));
  return area;
}
