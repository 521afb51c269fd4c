import type { TextLayout, TextLine } from './layoutText';

/** Lines of a text that are painted as one picture. */
export interface TextBand {
  readonly lines: readonly TextLine[];
  /** Where the lines start in the text. */
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Phones take pictures of 4096 pixels, and three pixels for a point are common. */
const TALLEST = 1200;

/** A text is one band, unless it is so long that its picture would be too large. */
export function splitBands(layout: TextLayout): TextBand[] {
  const bands: TextBand[] = [];
  let lines: TextLine[] = [];
  const close = () => {
    const last = lines.at(-1);
    if (!last) return;
    const { y } = lines[0]!;
    bands.push({ lines, y, width: layout.width, height: last.y + last.height - y });
    lines = [];
  };
  for (const line of layout.lines) {
    if (lines.length && line.y + line.height - lines[0]!.y > TALLEST) close();
    lines.push(line);
  }
  close();
  return bands.filter((band) => band.lines.some((line) => line.pieces.length));
}

/** Room around the lines for strokes, slanted letters and high accents. */
export function paddingOf(band: TextBand): number {
  let padding = 0;
  for (const { pieces } of band.lines) {
    for (const { format } of pieces.map((piece) => piece.run)) {
      padding = Math.max(padding, format.stroke + format.size * (format.italic ? 0.25 : 0.1));
    }
  }
  return Math.ceil(padding);
}
