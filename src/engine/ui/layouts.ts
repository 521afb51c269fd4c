/*
 * Measures and places the children of a group freely by their constraints, in a line, or in a
 * grid; parseLayout picks one of these from a text. Measuring adds up the room that children want,
 * fitInto offers other widths to those that are free, and arrange gives a child its size before
 * moving it, because the place can depend on the size. NaN stands for what isn't set: a missing
 * tie or share, an unknown width, a size left to the child. The small functions at the end do the
 * sums for one axis.
 */
import type { Box, Size } from './Box';

/** Decides where the children of a group go and how much room they ask for. */
export interface Layout {
  /** The room that the children ask for, where the group's width is known (else NaN). */
  measure(children: readonly Box[], knownWidth: number): Size;
  /** Offers the room of a group to the children whose width is free; true when one of them changed its size. */
  fitInto?(children: readonly Box[], width: number, height: number): boolean;
  arrange(children: readonly Box[], width: number, height: number): void;
}

/** Places of equal cells, so that a long list can make only the cells that are seen. */
export interface CellLayout extends Layout {
  /**
   * The place of one cell without any child at hand; it has to match where arrange puts children
   * of that size. The count matters where cells are packed to the middle or the end.
   */
  cellAt(
    index: number,
    cell: Size,
    room: Size,
    count: number,
  ): { x: number; y: number; width: number; height: number };
  /** The room of all cells together. */
  cellsSize(count: number, cell: Size, room: Size): Size;
  /** The first and the last index that touch this part of the content. */
  cellsIn(
    view: { x: number; y: number; width: number; height: number },
    count: number,
    cell: Size,
    room: Size,
  ): [first: number, last: number];
}

export type Alignment = 'start' | 'center' | 'end' | 'stretch';

const SMALLEST_FRAME = 40;

/** Children stand where their constraints tie them, else where their x and y put them. */
export class FreeLayout implements Layout {
  measure(children: readonly Box[], knownWidth: number): Size {
    const size = { width: 0, height: 0 };
    for (const child of children) {
      const { left, right, top, bottom, horizontalCenter, verticalCenter, percentWidth } = child.constraints;
      // NaN unless the ties and the group's width settle the child's width; a settled one is
      // passed on, since the height can depend on it.
      const inside = stretched(left, right, percentWidth, knownWidth);
      const room = roomOf(child, inside);
      size.width = Math.max(size.width, extent(left, right, horizontalCenter, child.x, room.width));
      size.height = Math.max(size.height, extent(top, bottom, verticalCenter, child.y, room.height));
    }
    return size;
  }

  fitInto(children: readonly Box[], width: number, height: number): boolean {
    // A group that small only marks a place.
    if (width < SMALLEST_FRAME) return false;
    // Others may stand above and below.
    const ownHeight = children.length === 1 ? height : 0;
    return anyOf(children, (child) => {
      const { left, right, top, bottom, horizontalCenter, verticalCenter, percentWidth } = child.constraints;
      // What stands below the group, as the name under an icon, may be wider.
      const isBelow = top >= height || bottom < 0 || verticalCenter >= height / 2 || child.y >= height;
      // At a height of 0 even a child at y 0 would count as below, so the test needs a height.
      // Missing ties are NaN and compare as false.
      if (height && isBelow) return false;
      if (child.hasOwnWidth || !Number.isNaN(stretched(left, right, percentWidth, width))) return false;
      // With a size of 0 this is the point that the child is tied to: in a width of 200, left 30
      // gives 30 and right 30 gives 170. Without a tie it is NaN, and x counts instead.
      const inside = placed(left, right, horizontalCenter, width, 0);
      const start = Number.isNaN(inside) ? child.x : inside;
      // A centred child grows to both sides, so an offset of 20 costs 40: in 200 it is offered
      // 160.
      if (!Number.isNaN(horizontalCenter))
        return fitTo(child, width - 2 * Math.abs(horizontalCenter), ownHeight);
      // Tied only to the right, a child has the room from the left edge up to its tie; else it has
      // what lies between its start and the right edge.
      return fitTo(child, Number.isNaN(left) && !Number.isNaN(right) ? start : width - start, ownHeight);
    });
  }

  arrange(children: readonly Box[], width: number, height: number): void {
    for (const child of children) {
      const { left, right, top, bottom, horizontalCenter, verticalCenter, percentWidth, percentHeight } =
        child.constraints;
      // The size comes first, since a child tied to the right or centred is placed by the room it
      // then takes. On an axis without ties, placed gives NaN and the child stays at its own x or
      // y.
      child.give(stretched(left, right, percentWidth, width), stretched(top, bottom, percentHeight, height));
      const room = child.room();
      child.moveTo(
        placed(left, right, horizontalCenter, width, room.width),
        placed(top, bottom, verticalCenter, height, room.height),
      );
    }
  }
}

interface LineOptions {
  gap?: number;
  padding?: number;
  paddingLeft?: number;
  paddingRight?: number;
  paddingTop?: number;
  paddingBottom?: number;
  /** Across the line: a row's children at its top, middle, bottom, or as high as the row. */
  align?: Alignment;
  /** Along the line, where there is room to spare. */
  pack?: Exclude<Alignment, 'stretch'>;
}

/** Children one after another, in a row or a column. A share in per cent takes its part of the room left over. */
export class LineLayout implements CellLayout {
  gap: number;
  paddingLeft: number;
  paddingRight: number;
  paddingTop: number;
  paddingBottom: number;
  align: Alignment;
  pack: Exclude<Alignment, 'stretch'>;

  constructor(
    readonly vertical: boolean,
    options: LineOptions = {},
  ) {
    const padding = options.padding ?? 0;
    this.gap = options.gap ?? 6;
    this.paddingLeft = options.paddingLeft ?? padding;
    this.paddingRight = options.paddingRight ?? padding;
    this.paddingTop = options.paddingTop ?? padding;
    this.paddingBottom = options.paddingBottom ?? padding;
    this.align = options.align ?? 'start';
    this.pack = options.pack ?? 'start';
  }

  /**
   * Lengths add up along the line and the largest counts across it. A child with a share of the
   * length is measured here at the size it asks for by itself.
   */
  measure(children: readonly Box[], knownWidth: number): Size {
    const inside = knownWidth - this.paddingLeft - this.paddingRight;
    let along = Math.max(0, children.length - 1) * this.gap;
    let across = 0;
    for (const child of children) {
      const known = this.vertical ? this.#widthAcross(child, inside) : Number.NaN;
      const room = roomOf(child, known);
      along += this.vertical ? room.height : room.width;
      across = Math.max(across, this.vertical ? room.width : room.height);
    }
    return this.#padded(this.vertical ? { width: across, height: along } : { width: along, height: across });
  }

  /**
   * A column offers its inner width to children whose width isn't settled. A row lets its free
   * children grow first, then shrinks them by one common factor if the line is too long.
   */
  fitInto(children: readonly Box[], width: number, height: number): boolean {
    const inside = width - this.paddingLeft - this.paddingRight;
    if (this.vertical) {
      return anyOf(children, (child) => {
        return Number.isNaN(this.#sizeAcross(child, inside)) && fitTo(child, inside, 0);
      });
    }
    const unshared = children.filter((child) => Number.isNaN(child.constraints.percentWidth));
    const isFree = (child: Box) => !child.hasOwnWidth;
    // What had to get smaller may have room now.
    const grew = anyOf(unshared.filter(isFree), (child) => child.fitInto(Number.POSITIVE_INFINITY, 0));
    const widthOf = (child: Box) => roomOf(child, Number.NaN).width;
    const sum = (boxes: readonly Box[]) => boxes.reduce((total, child) => total + widthOf(child), 0);
    // Measured after the limits were lifted, else an earlier cut would pass for the wanted width.
    // Example: a fixed 60, free ones of 80 and 40 and two gaps of 10 in 170 are 30 too long; the
    // factor is 1 - 30 / 120 = 0.75, and the free ones are offered 60 and 30.
    const over = sum(unshared) + Math.max(0, children.length - 1) * this.gap - inside;
    if (over < 1) return grew;
    const free = unshared.filter(isFree);
    const share = 1 - over / sum(free);
    // The fitting stands before grew, since a true grew in front would skip it.
    return anyOf(free, (child) => fitTo(child, widthOf(child) * share, height)) || grew;
  }

  arrange(children: readonly Box[], width: number, height: number): void {
    const innerWidth = width - this.paddingLeft - this.paddingRight;
    const innerHeight = height - this.paddingTop - this.paddingBottom;
    const length = this.vertical ? innerHeight : innerWidth;
    const across = this.vertical ? innerWidth : innerHeight;
    const sizes = this.#giveSizes(children, length, across);
    const used = sizes.reduce((sum, size) => sum + size, 0) + Math.max(0, children.length - 1) * this.gap;
    let at = spare(this.pack, length - used);
    children.forEach((child, index) => {
      const room = child.room();
      const { horizontalCenter, verticalCenter } = child.constraints;
      // A centre tie across the line goes before align: with 60 free and a tie of 5, the child
      // stands 30 + 5 = 35 from the padding.
      const tied = this.vertical ? horizontalCenter : verticalCenter;
      const free = across - (this.vertical ? room.width : room.height);
      const side = Number.isNaN(tied) ? spare(this.align, free) : free / 2 + tied;
      if (this.vertical) child.moveTo(this.paddingLeft + side, this.paddingTop + at);
      else child.moveTo(this.paddingLeft + at, this.paddingTop + side);
      at += sizes[index]! + this.gap;
    });
  }

  cellAt(index: number, cell: Size, room: Size, count: number) {
    const innerWidth = room.width - this.paddingLeft - this.paddingRight;
    const innerHeight = room.height - this.paddingTop - this.paddingBottom;
    const stretch = this.align === 'stretch';
    const start = this.#startOf(count, cell, room);
    if (this.vertical) {
      const width = stretch ? innerWidth : cell.width;
      const x = this.paddingLeft + spare(this.align, innerWidth - width);
      return { x, y: start + index * (cell.height + this.gap), width, height: cell.height };
    }
    const height = stretch ? innerHeight : cell.height;
    const y = this.paddingTop + spare(this.align, innerHeight - height);
    return { x: start + index * (cell.width + this.gap), y, width: cell.width, height };
  }

  /**
   * A line never wraps, so the room isn't asked for. Without cells the length is only the padding,
   * but the size across is still that of a cell.
   */
  cellsSize(count: number, cell: Size): Size {
    const gaps = Math.max(0, count - 1) * this.gap;
    return this.#padded(
      this.vertical
        ? { width: cell.width, height: count * cell.height + gaps }
        : { width: count * cell.width + gaps, height: cell.height },
    );
  }

  cellsIn(
    view: { x: number; y: number; width: number; height: number },
    count: number,
    cell: Size,
    room: Size,
  ): [number, number] {
    // Counted from the first cell, since packing can move it. Example: cells 20 high with a gap of
    // 5, starting at 0 and seen from 60 over a height of 50, give floor(60 / 25) = 2 to floor(110
    // / 25) = 4.
    const start = this.#startOf(count, cell, room);
    return this.vertical
      ? range(view.y - start, view.height, cell.height + this.gap, count)
      : range(view.x - start, view.width, cell.width + this.gap, count);
  }

  /** Where the first of so many equal cells stands along the line. */
  #startOf(count: number, cell: Size, room: Size): number {
    const { width, height } = this.cellsSize(count, cell);
    const free = this.vertical ? room.height - height : room.width - width;
    // An unknown room gives NaN, which counts as nothing to spare. Cells longer than the room
    // start at the padding, else packing to the end would push the first ones out in front.
    return (this.vertical ? this.paddingTop : this.paddingLeft) + spare(this.pack, Math.max(0, free || 0));
  }

  /** Gives every child its size and returns the sizes along the line. */
  #giveSizes(children: readonly Box[], length: number, across: number): number[] {
    const share = (child: Box) =>
      this.vertical ? child.constraints.percentHeight : child.constraints.percentWidth;
    const sizes: number[] = [];
    let left = length - Math.max(0, children.length - 1) * this.gap;
    let shares = 0;
    // The shares divide what the gaps and the other children leave, so those others are sized
    // first.
    for (const child of children) {
      if (!Number.isNaN(share(child))) {
        shares += share(child);
        continue;
      }
      const side = this.#sizeAcross(child, across);
      child.give(this.vertical ? side : Number.NaN, this.vertical ? Number.NaN : side);
      left -= this.vertical ? child.room().height : child.room().width;
    }
    for (const child of children) {
      const part = share(child);
      if (!Number.isNaN(part)) {
        const side = this.#sizeAcross(child, across);
        // Up to a sum of 100, shares are per cents of what is left: 50 gets 70 of 140. Beyond that
        // they are weights, so that the line isn't overfilled: 100 and 200 get one third and two
        // thirds.
        const size = (Math.max(0, left) * part) / Math.max(100, shares);
        child.give(this.vertical ? side : size, this.vertical ? size : side);
      }
      // Children of both kinds are added here, in their order, because arrange looks the sizes up
      // by index.
      sizes.push(this.vertical ? child.room().height : child.room().width);
    }
    return sizes;
  }

  /**
   * A size from ties or per cent goes first, then align=stretch, unless the child has a size of
   * its own; NaN leaves it to the child.
   */
  #sizeAcross(child: Box, across: number): number {
    const { left, right, top, bottom, percentWidth, percentHeight } = child.constraints;
    const tied = this.vertical
      ? stretched(left, right, percentWidth, across)
      : stretched(top, bottom, percentHeight, across);
    if (!Number.isNaN(tied)) return tied;
    const fixed = this.vertical ? child.hasOwnWidth : child.hasOwnHeight;
    return this.align === 'stretch' && !fixed ? across : Number.NaN;
  }

  #widthAcross(child: Box, inside: number): number {
    return Number.isNaN(inside) ? Number.NaN : this.#sizeAcross(child, inside);
  }

  #padded(size: Size): Size {
    return {
      width: size.width + this.paddingLeft + this.paddingRight,
      height: size.height + this.paddingTop + this.paddingBottom,
    };
  }
}

interface TileOptions {
  /** Both gaps at once. */
  gap?: number;
  horizontalGap?: number;
  verticalGap?: number;
  padding?: number;
  /** Cells in a row (or in a column, when filled by columns); 0 fits as many as there is room for. */
  columns?: number;
  /** Fill column by column instead of row by row. */
  byColumns?: boolean;
  /** Spread the cells of a row over the whole width. */
  justify?: boolean;
  /** Where the rows stand when they are narrower than the group. */
  align?: Exclude<Alignment, 'stretch'>;
}

/** Children in a grid of equal cells. */
export class TileLayout implements CellLayout {
  horizontalGap: number;
  verticalGap: number;
  padding: number;
  columns: number;
  byColumns: boolean;
  justify: boolean;
  align: Exclude<Alignment, 'stretch'>;

  constructor(options: TileOptions = {}) {
    this.horizontalGap = options.horizontalGap ?? options.gap ?? 6;
    this.verticalGap = options.verticalGap ?? options.gap ?? 6;
    this.padding = options.padding ?? 0;
    this.columns = options.columns ?? 0;
    this.byColumns = options.byColumns ?? false;
    this.justify = options.justify ?? false;
    this.align = options.align ?? 'start';
  }

  measure(children: readonly Box[], knownWidth: number): Size {
    return this.cellsSize(children.length, this.#cellOf(children), { width: knownWidth, height: Number.NaN });
  }

  arrange(children: readonly Box[], width: number, height: number): void {
    const cell = this.#cellOf(children);
    children.forEach((child, index) => {
      const { percentWidth, percentHeight } = child.constraints;
      // A share is of the cell, not of the group: 50 per cent in a cell 20 wide gives 10. Without
      // one, the size is left to the child.
      child.give(
        Number.isNaN(percentWidth) ? Number.NaN : (cell.width * percentWidth) / 100,
        Number.isNaN(percentHeight) ? Number.NaN : (cell.height * percentHeight) / 100,
      );
      const place = this.cellAt(index, cell, { width, height }, children.length);
      child.moveTo(place.x, place.y);
    });
  }

  cellAt(index: number, cell: Size, room: Size, count = Number.POSITIVE_INFINITY) {
    // Here lines is the number of cells in one line. With 2 of them, index 5 is the second cell (5
    // % 2 = 1) of the third line (floor(5 / 2) = 2).
    const lines = this.#perLine(cell, room, count);
    const along = index % lines;
    const line = Math.floor(index / lines);
    const column = this.byColumns ? line : along;
    const row = this.byColumns ? along : line;
    // Counted for a full row, so that a last row with fewer cells keeps the same columns. Filling
    // by columns leaves 0, so align and justify do nothing there.
    const free = this.byColumns ? 0 : room.width - this.padding * 2 - this.#span(lines, cell.width);
    // Two cells of 20 with a gap of 4 leave 156 of 200; the gap becomes 160 and the second cell
    // starts at 180. A single column has no gap to widen, and the divisor would be 0.
    const gap =
      this.justify && lines > 1 && free > 0 ? this.horizontalGap + free / (lines - 1) : this.horizontalGap;
    const start = this.justify || Number.isNaN(free) ? 0 : spare(this.align, Math.max(0, free));
    return {
      x: this.padding + start + column * (cell.width + gap),
      y: this.padding + row * (cell.height + this.verticalGap),
      width: cell.width,
      height: cell.height,
    };
  }

  cellsSize(count: number, cell: Size, room: Size): Size {
    // Without cells the number of lines below would be 0 / 0.
    if (!count) return { width: this.padding * 2, height: this.padding * 2 };
    const perLine = Math.min(count, this.#perLine(cell, room, count));
    const lines = Math.ceil(count / perLine);
    const columns = this.byColumns ? lines : perLine;
    const rows = this.byColumns ? perLine : lines;
    return {
      width: this.#span(columns, cell.width) + this.padding * 2,
      height: rows * cell.height + (rows - 1) * this.verticalGap + this.padding * 2,
    };
  }

  cellsIn(
    view: { x: number; y: number; width: number; height: number },
    count: number,
    cell: Size,
    room: Size,
  ): [number, number] {
    const perLine = this.#perLine(cell, room, count);
    const lines = Math.ceil(count / perLine);
    const [first, last] = this.byColumns
      ? range(view.x - this.padding, view.width, cell.width + this.horizontalGap, lines)
      : range(view.y - this.padding, view.height, cell.height + this.verticalGap, lines);
    return [first * perLine, Math.min(count, (last + 1) * perLine) - 1];
  }

  #cellOf(children: readonly Box[]): Size {
    const cell = { width: 0, height: 0 };
    for (const child of children) {
      const room = roomOf(child, Number.NaN);
      cell.width = Math.max(cell.width, room.width);
      cell.height = Math.max(cell.height, room.height);
    }
    return cell;
  }

  #perLine(cell: Size, room: Size, count: number): number {
    if (this.columns) return this.columns;
    const length = (this.byColumns ? room.height : room.width) - this.padding * 2;
    const gap = this.byColumns ? this.verticalGap : this.horizontalGap;
    const size = this.byColumns ? cell.height : cell.width;
    // All go in one line when the room is unknown or a cell takes none. At least 1, because cellAt
    // divides by it; the limit keeps it finite when no count is given.
    if (Number.isNaN(length) || size + gap <= 0) return Math.max(1, Math.min(count, 10_000));
    // There is one gap fewer than cells, so one is added to the length: 4 cells of 20 with gaps of
    // 4 need 92, and 96 / 24 is 4. The 0.01 makes up for rounding, which could cost a cell.
    return Math.max(1, Math.floor((length + gap + 0.01) / (size + gap)));
  }

  #span(columns: number, width: number): number {
    return columns * width + Math.max(0, columns - 1) * this.horizontalGap;
  }
}

const OPTIONS = {
  row: ['gap', 'padding', 'paddingLeft', 'paddingRight', 'paddingTop', 'paddingBottom', 'align', 'pack'],
  tile: ['gap', 'horizontalGap', 'verticalGap', 'padding', 'columns', 'byColumns', 'justify', 'align'],
};

/**
 * Reads a layout as skins write it: a kind and its options, such as "column gap=8 align=center" or
 * "tile columns=5 gap=6". Kinds are free, row, column and tile.
 */
export function parseLayout(text: string): Layout {
  const [kind = '', ...rest] = text.trim().split(/\s+/);
  // A column takes the options of a row. For free and for unknown kinds the list is empty, so an
  // option given to them is an error.
  const known = kind === 'column' ? OPTIONS.row : (OPTIONS[kind as keyof typeof OPTIONS] ?? []);
  const options: Record<string, unknown> = {};
  for (const part of rest) {
    const [key = '', value = ''] = part.split('=');
    if (!known.includes(key)) throw new Error(`a ${kind} layout has no option "${key}"`);
    options[key] = value === 'true' || value === 'false' ? value === 'true' : numberOr(value);
  }
  if (kind === 'free') return new FreeLayout();
  if (kind === 'row' || kind === 'column') return new LineLayout(kind === 'column', options);
  if (kind === 'tile') return new TileLayout(options);
  throw new Error(`unknown layout "${kind}"`);
}

function numberOr(value: string): number | string {
  return Number.isNaN(Number(value)) ? value : Number(value);
}

/**
 * The room that a child takes in its parent, with its scale: 40 at half scale takes 20. A child
 * with an origin counts with its plain size.
 */
function roomOf(child: Box, knownWidth: number): Size {
  const { width, height } = child.preferred(knownWidth);
  const { scale, origin } = child;
  if (origin.x || origin.y) return { width, height };
  // A quarter turn, the only one that laid-out pictures such as arrows take, swaps the sides.
  const turned = Math.abs(Math.abs(child.angle % 180) - 90) < 1;
  const scaled = { width: width * Math.abs(scale.x), height: height * Math.abs(scale.y) };
  return turned ? { width: scaled.height, height: scaled.width } : scaled;
}

/** Calls it for each child, also after one has said yes. */
function anyOf(children: readonly Box[], call: (child: Box) => boolean): boolean {
  return children.filter(call).length > 0;
}

/**
 * Turns the parent's measure into the child's own points: 100 is 200 for a child at half scale. A
 * scale of 0 is taken as 1, which keeps the size finite.
 */
function fitTo(child: Box, width: number, height: number): boolean {
  return child.fitInto(width / Math.abs(child.scale.x || 1), height / Math.abs(child.scale.y || 1));
}

/**
 * Both ties together go before the per cent: 10 and 20 in 200 give 170. One tie alone settles no
 * size; without a per cent the product is NaN.
 */
function stretched(start: number, end: number, percent: number, room: number): number {
  if (!Number.isNaN(start) && !Number.isNaN(end)) return Math.max(0, room - start - end);
  return (room * percent) / 100;
}

/**
 * A centre goes before a start, and a start before an end. Without any of them, the NaN of the end
 * makes the result NaN.
 */
function placed(start: number, end: number, center: number, room: number, size: number): number {
  if (!Number.isNaN(center)) return (room - size) / 2 + center;
  if (!Number.isNaN(start)) return start;
  return room - end - size;
}

/**
 * The least length that holds the child. Centred, an offset counts twice: 30 wide and 5 off the
 * middle, it reaches 20 to one side and so needs 40.
 */
function extent(start: number, end: number, center: number, at: number, size: number): number {
  if (!Number.isNaN(center)) return size + Math.abs(center) * 2;
  if (Number.isNaN(start) && Number.isNaN(end)) return at + size;
  return (start || 0) + (end || 0) + size;
}

function spare(align: Alignment, room: number): number {
  if (align === 'center') return room / 2;
  return align === 'end' ? room : 0;
}

function range(start: number, length: number, step: number, count: number): [number, number] {
  if (step <= 0) return [0, count - 1];
  // The gap belongs to the cell before it, so a view that begins in a gap still includes that
  // cell.
  const first = Math.max(0, Math.floor(start / step));
  const last = Math.min(count - 1, Math.floor((start + length) / step));
  // A view past the end gives the last cell. Without cells the result is 0 to -1, so that a loop
  // from first to last doesn't run.
  return [Math.min(first, Math.max(0, count - 1)), last];
}
