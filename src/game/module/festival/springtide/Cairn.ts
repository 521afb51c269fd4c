/** A stone by its middle, counted from that of the cairn's foot. */
export interface Stone {
  x: number;
  width: number;
}

export interface CairnRules {
  /** The width of the lowest stone, how far one drifts to either side, and how far off it still counts as exact. */
  botto: number;
  offset: number;
  safeRange: number;
}

/** What comes of a stone that is let go. Without `laid` it has missed. */
export interface Drop {
  laid?: Stone;
  /** What falls into the tide. */
  broken?: Stone;
  points: number;
}

/** Points a millisecond for the first stone, what each layer adds, and the most. */
const SPEED = { first: 0.26, step: 0.014, most: 0.7 };

/** The most that exact stones in a row add to a stone's point, and what each gives back of the width. */
const MOST_BONUS = 3;
const REGROWTH = 12;

/** Less than this carries no further stone. */
const NARROWEST = 8;

/** Stones that are stacked: what juts out breaks off, and exact ones in a row score more and grow back. */
export class Cairn {
  top: Stone;
  layers = 0;
  score = 0;
  /** The exact stones in a row. */
  streak = 0;

  constructor(private readonly rules: CairnRules) {
    this.top = { x: 0, width: rules.botto };
  }

  /** Where the next stone comes in, from either side in turn, and the milliseconds that it takes to the other. */
  get drift(): { from: number; time: number } {
    const { offset } = this.rules;
    const speed = Math.min(SPEED.most, SPEED.first + SPEED.step * this.layers);
    return { from: this.layers % 2 ? offset : -offset, time: (2 * offset) / speed };
  }

  drop(x: number): Drop {
    const { top, rules } = this;
    const off = Math.abs(x - top.x);
    if (off <= rules.safeRange) {
      this.streak += 1;
      return this.#lay({
        x: top.x,
        width: Math.min(rules.botto, top.width + (this.streak > 1 ? REGROWTH : 0)),
      });
    }
    this.streak = 0;
    if (top.width - off < NARROWEST) return { broken: { x, width: top.width }, points: 0 };
    const broken = { x: x + (Math.sign(x - top.x) * (top.width - off)) / 2, width: off };
    return { ...this.#lay({ x: (x + top.x) / 2, width: top.width - off }), broken };
  }

  #lay(laid: Stone): Drop {
    const points = 1 + Math.min(this.streak, MOST_BONUS);
    this.top = laid;
    this.layers += 1;
    this.score += points;
    return { laid, points };
  }
}
