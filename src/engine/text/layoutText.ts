import { alignOffset, type TextAlign } from './alignment';
import { type BrokenLine, breakLines } from './breakLines';
import type { TextRun } from './parseMarkup';

/** What the lines of a text keep to. */
export interface TextBounds {
  /** Lines break at this width; without it only where the text says so. */
  readonly width?: number;
  /** Extra space between lines. */
  readonly lineSpacing?: number;
  readonly align?: TextAlign;
  /** More lines than this are cut and end in "…". */
  readonly maxLines?: number;
}

/** Text of one run in one line. */
export interface TextPiece {
  readonly text: string;
  readonly run: TextRun;
  readonly x: number;
  readonly width: number;
}

export interface TextLine {
  readonly pieces: readonly TextPiece[];
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** Where the letters stand, from the top of the text. */
  readonly baseline: number;
}

/** A text as it will be painted: its lines, and the box around them. */
export interface TextLayout {
  readonly lines: readonly TextLine[];
  readonly width: number;
  readonly height: number;
  /** It ends in "…" since there was no room for the rest. */
  readonly isCut: boolean;
}

/**
 * Lines are this high for each unit of the text's size, whatever the font says: fonts differ between phones,
 * and screens must not. Chinese characters and digits stand in the middle, tails of letters find room below.
 */
export const LINE_HEIGHT = 1.2;
const BASELINE = 0.98;

/** Breaks runs into lines and gives every piece its place. */
export function layoutText(runs: readonly TextRun[], bounds: TextBounds = {}): TextLayout {
  const { lineSpacing = 0, align = 'left' } = bounds;
  const broken = breakLines(runs, bounds.width, bounds.maxLines || undefined);
  const rows = broken.map((line) => ({ pieces: joinWords(line), size: largestSize(line) }));
  const widths = rows.map(({ pieces }) => (pieces.length ? pieces.at(-1)!.x + pieces.at(-1)!.width : 0));
  const width = Math.ceil(Math.max(0, ...widths));
  let y = 0;
  const lines = rows.map(({ pieces, size }, index): TextLine => {
    const height = Math.ceil(size * LINE_HEIGHT);
    const x = alignOffset(align, width - widths[index]!);
    const line = { pieces, x, y, width: widths[index]!, height, baseline: y + Math.round(size * BASELINE) };
    y += height + lineSpacing;
    return line;
  });
  return { lines, width, height: Math.max(0, y - lineSpacing), isCut: broken.at(-1)?.isCut ?? false };
}

/** The tappable piece at a point, or the nearest one that a finger may have meant. */
export function findLink(layout: TextLayout, x: number, y: number, reach = 12): string | undefined {
  let nearest = reach;
  let href: string | undefined;
  for (const line of layout.lines) {
    for (const piece of line.pieces) {
      if (piece.run.href === undefined) continue;
      const left = line.x + piece.x;
      const distance = Math.max(left - x, x - left - piece.width, line.y - y, y - line.y - line.height, 0);
      if (distance > nearest || (distance === nearest && href !== undefined)) continue;
      nearest = distance;
      href = piece.run.href;
    }
  }
  return href;
}

const MARK_LAST = /[^\p{L}\p{N}\s]$/u;
const MARK_FIRST = /^[^\p{L}\p{N}\s]/u;

/** Marks side by side stay apart, since some browsers push them together when they draw them as one text. */
function joinWords({ words }: BrokenLine): TextPiece[] {
  const pieces: { text: string; run: TextRun; x: number; width: number }[] = [];
  let x = 0;
  for (const { text, run, width } of words) {
    const last = pieces.at(-1);
    if (last?.run === run && !(MARK_FIRST.test(text) && MARK_LAST.test(last.text))) {
      last.text += text;
      last.width += width;
    } else {
      pieces.push({ text, run, x, width });
    }
    x += width;
  }
  return pieces;
}

function largestSize({ words, run }: BrokenLine): number {
  return words.length ? Math.max(...words.map((word) => word.run.format.size)) : (run?.format.size ?? 0);
}
