import { svg } from './svg';

/** A cell of a sheet picture. */
export interface Cell {
  name: string;
  width: number;
  height: number;
  draw(): string;
  /** The whole picture that the cell is cut from, and where it lies there; what is around it is empty. */
  cutFrom?: { x: number; y: number; width: number; height: number };
}

/** A spritesheet in PixiJS's format together with its picture. */
export interface Sheet {
  data(picture: string): string;
  picture(): string;
}

const widest = 2048;
/** Phones take no higher picture. */
const highest = 4096;
/** How far apart pictures lie that are also shown small. */
const APART = 16;

/** Where a cell lies on the sheet, in pixels. */
interface Place extends Cell {
  x: number;
  y: number;
  wide: number;
  high: number;
}

interface Extras {
  animations?: Record<string, string[]>;
  /** What many cells show with `<use>`, drawn once. */
  shared?: string;
  /** Further fields of the sheet's `meta`. What `shrinks` is also shown small. */
  meta?: { shrinks?: boolean; [field: string]: unknown };
  /** How many pixels a point has, for what is also shown enlarged. */
  density?: number;
}

/** Lays cells out in lines and describes where each one is. */
export function sheetOf(
  cells: readonly Cell[],
  { animations, meta, shared = '', density = 1 }: Extras = {},
): Sheet {
  let [x, y, lineHeight, width] = [0, 0, 0, 0];
  const gap = meta?.shrinks ? APART : 2;
  const places = cells.map((cell): Place => {
    const [wide, high] = [cell.width * density, cell.height * density];
    if (x + wide > widest) {
      x = 0;
      y += lineHeight + gap;
      lineHeight = 0;
    }
    const place = { ...cell, x, y, wide, high };
    x += wide + gap;
    lineHeight = Math.max(lineHeight, high);
    width = Math.max(width, x - gap);
    return place;
  });
  // Copies of half the size are exact only where it is even.
  const step = meta?.shrinks ? APART : 1;
  width = Math.ceil(width / step) * step;
  const height = Math.ceil((y + lineHeight) / step) * step;
  if (height > highest) throw new Error(`The sheet of ${cells[0]?.name} would be ${height} points high.`);
  return {
    data: (image) =>
      JSON.stringify({
        frames: Object.fromEntries(places.map((cell) => [cell.name, frameOf(cell, density)])),
        animations,
        meta: { image, size: { w: width, h: height }, scale: String(density), ...meta },
      }),
    picture: () =>
      svg(
        width,
        height,
        shared +
          places
            .map(
              (cell) =>
                `<svg x="${cell.x}" y="${cell.y}" width="${cell.wide}" height="${cell.high}" viewBox="0 0 ${cell.width} ${cell.height}" overflow="hidden">${cell.draw()}</svg>`,
            )
            .join(''),
      ),
  };
}

function frameOf({ x, y, wide: w, high: h, cutFrom }: Place, density: number) {
  const frame = { x, y, w, h };
  if (!cutFrom) return { frame };
  return {
    frame,
    trimmed: true,
    spriteSourceSize: { x: cutFrom.x * density, y: cutFrom.y * density, w, h },
    sourceSize: { w: cutFrom.width * density, h: cutFrom.height * density },
  };
}
