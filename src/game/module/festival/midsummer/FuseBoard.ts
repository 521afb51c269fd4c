import type { PieceRow } from './MidsummerConfig';

/** Rows and columns of the board. */
export const SIZE = 6;

/** The `type` of pieces that can't be turned. */
const FIXED = 4;

const [UP, RIGHT, DOWN, LEFT] = [1, 2, 3, 4];

/** By side: the step in rows and columns to the neighbour there, and the side by which that one must open. */
const NEIGHBOURS: Readonly<Record<number, readonly [rows: number, columns: number, back: number]>> = {
  [UP]: [-1, 0, DOWN],
  [RIGHT]: [0, 1, LEFT],
  [DOWN]: [1, 0, UP],
  [LEFT]: [0, -1, RIGHT],
};

export interface Piece {
  readonly row: number;
  readonly column: number;
  readonly kind: PieceRow;
  /** Quarter turns, from 0 to 3. */
  turn: number;
}

/** Pieces that join the top edge to the bottom one, and the columns whose rockets they fire. */
export interface Chain {
  pieces: Piece[];
  rockets: number[];
}

/** The pieces of the line game, and which of them are joined. */
export class FuseBoard {
  readonly #cells: (Piece | undefined)[] = [];

  /** `make` says what falls into an empty place. */
  constructor(private readonly make: (row: number, column: number) => Pick<Piece, 'kind' | 'turn'>) {}

  at(row: number, column: number): Piece | undefined {
    return column >= 0 && column < SIZE ? this.#cells[row * SIZE + column] : undefined;
  }

  /** Fills every empty place, and returns the new pieces. */
  refill(): Piece[] {
    const made: Piece[] = [];
    for (let index = 0; index < SIZE * SIZE; index++) {
      if (this.#cells[index]) continue;
      const [row, column] = [Math.floor(index / SIZE), index % SIZE];
      const piece = { row, column, ...this.make(row, column) };
      this.#cells[index] = piece;
      made.push(piece);
    }
    return made;
  }

  remove({ row, column }: Piece): void {
    this.#cells[row * SIZE + column] = undefined;
  }

  /** Turns a piece a quarter further; false for one that can't be turned. */
  turn(piece: Piece): boolean {
    if (Number(piece.kind.type) === FIXED) return false;
    piece.turn = (piece.turn + 1) % 4;
    return true;
  }

  /** The pieces that are lit: yellow from the top edge, else red from the bottom one. */
  lights(): Map<Piece, 'y' | 'r'> {
    const red = this.#joined(this.#edge(SIZE - 1, DOWN)).map((piece) => [piece, 'r'] as const);
    const yellow = this.#joined(this.#edge(0, UP)).map((piece) => [piece, 'y'] as const);
    return new Map<Piece, 'y' | 'r'>([...red, ...yellow]);
  }

  /** The complete chain that begins furthest to the left. */
  chain(): Chain | undefined {
    const ends = this.#edge(SIZE - 1, DOWN);
    for (const start of this.#edge(0, UP)) {
      const pieces = this.#joined([start]);
      const rockets = ends.filter((end) => pieces.includes(end)).map(({ column }) => column);
      if (rockets.length) return { pieces, rockets };
    }
    return undefined;
  }

  /** The pieces of a row that are open to a side. */
  #edge(row: number, side: number): Piece[] {
    const pieces = this.#cells.slice(row * SIZE, (row + 1) * SIZE);
    return pieces.flatMap((piece) => (piece && sidesOf(piece).includes(side) ? piece : []));
  }

  /** These pieces and all that are joined to them. */
  #joined(starts: readonly Piece[]): Piece[] {
    const found = new Set(starts);
    for (const piece of found) {
      for (const side of sidesOf(piece)) {
        const [rows, columns, back] = NEIGHBOURS[side] ?? [0, 0, 0];
        const neighbour = this.at(piece.row + rows, piece.column + columns);
        if (neighbour && sidesOf(neighbour).includes(back)) found.add(neighbour);
      }
    }
    return [...found];
  }
}

function sidesOf({ kind, turn }: Piece): number[] {
  const sides = [kind.rotation1, kind.rotation2, kind.rotation3, kind.rotation4][turn];
  return String(sides).split(',').map(Number);
}
