import type { Figure } from './BenchPage';

const ROUNDS = 150;
const WARM_UP = 20;

/**
 * Times two ways of doing the same by turns. Each round gives one ratio, so what else the machine does hits
 * both sides alike, and the median leaves out the rounds where it didn't.
 */
export function compare(ours: () => number, yardstick: () => number): Figure {
  const rounds: Figure[] = [];
  for (let round = -WARM_UP; round < ROUNDS; round += 1) {
    // Who goes first alternates too.
    const first = round % 2 ? ours() : yardstick();
    const second = round % 2 ? yardstick() : ours();
    const [own, other] = round % 2 ? [first, second] : [second, first];
    if (round >= 0) rounds.push({ ratio: own / other, ours: own, yardstick: other });
  }
  return {
    ratio: median(rounds.map((round) => round.ratio)),
    ours: median(rounds.map((round) => round.ours)),
    yardstick: median(rounds.map((round) => round.yardstick)),
  };
}

function median(values: number[]): number {
  return values.toSorted((a, b) => a - b)[values.length >> 1]!;
}
