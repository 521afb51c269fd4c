/** How a fish fights. */
export interface Fight {
  /** How many strikes in time bring it in. */
  value: number;
  /** The least and the greatest width of the still water, in hundredths of the way that the fish swims. */
  randomMin: number;
  randomMax: number;
  /** How many ways it swims in a second. */
  speed: number;
}

/** So many strikes at the wrong time, and it is gone. */
const CHANCES = 2;

/**
 * The rules of the catch: a fish that has bitten swims to and fro, and a strike counts while it is in the still water.
 * After each that did, the still water lies elsewhere.
 */
export class Catch {
  hits = 0;
  misses = 0;
  /** Where the still water begins and ends, as shares of the way. */
  still: readonly [from: number, to: number];

  constructor(
    private readonly fight: Fight,
    private readonly random = Math.random,
  ) {
    this.still = this.#elsewhere();
  }

  get isCaught(): boolean {
    return this.hits >= this.fight.value;
  }

  get isOver(): boolean {
    return this.isCaught || this.misses >= CHANCES;
  }

  /** How far on its way the fish is after so many milliseconds, from 0 to 1 and back. */
  fishAt(milliseconds: number): number {
    const way = ((milliseconds / 1000) * this.fight.speed) % 2;
    return way <= 1 ? way : 2 - way;
  }

  /** Strikes, and says whether it was in time. */
  strike(milliseconds: number): boolean {
    const [from, to] = this.still;
    const place = this.fishAt(milliseconds);
    const isHit = place >= from && place <= to;
    if (isHit) {
      this.hits++;
      this.still = this.#elsewhere();
    } else this.misses++;
    return isHit;
  }

  #elsewhere(): [number, number] {
    const { randomMin, randomMax } = this.fight;
    const width = (randomMin + (randomMax - randomMin) * this.random()) / 100;
    const from = (1 - width) * this.random();
    return [from, from + width];
  }
}
