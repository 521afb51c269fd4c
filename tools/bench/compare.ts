import type { Figure } from './BenchPage';

const WARM_UP = 20;
const FEWEST_ROUNDS = 30;
const MOST_ROUNDS = 200;
/** A busy machine gets fewer rounds rather than more time. */
const SECONDS = 15;

/** Does it once and gives the milliseconds that it took. */
type Timed = () => number | Promise<number>;

/**
 * Times two ways of doing the same by turns. Each round gives one ratio, so what else the machine does hits
 * both sides alike, and the median leaves out the rounds where it didn't.
 */
export async function compare(ours: Timed, yardstick: Timed): Promise<Figure> {
  for (let round = 0; round < WARM_UP; round += 1) {
    await ours();
    await yardstick();
  }

  const rounds: Figure[] = [];
  const end = performance.now() + SECONDS * 1000;
  while (rounds.length < MOST_ROUNDS && (rounds.length < FEWEST_ROUNDS || performance.now() < end)) {
    // The first of a round may find the machine in another state than the second, so they swap places.
    const oursFirst = rounds.length % 2 === 0;
    const first = await (oursFirst ? ours() : yardstick());
    const second = await (oursFirst ? yardstick() : ours());
    const [own, other] = oursFirst ? [first, second] : [second, first];
    rounds.push({ ratio: own / other, ours: own, yardstick: other });
  }
  return {
    ratio: median(rounds.map((round) => round.ratio)),
    ours: median(rounds.map((round) => round.ours)),
    yardstick: median(rounds.map((round) => round.yardstick)),
  };
}

export function median(values: number[]): number {
  return values.toSorted((a, b) => a - b)[values.length >> 1]!;
}
