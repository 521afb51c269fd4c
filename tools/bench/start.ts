import { LoginUtil } from '../../src/login/LoginUtil';
import { Client } from '../tour/page/Client';
import type { Figure } from './BenchPage';

/** The steps of a start, by `LoginUtil.loadingState`; the first only brings the scripts. */
const STEPS = ['', 'configuration', 'skins', 'tables and pictures', 'login and modules', 'home scene'];

/**
 * From the start button to the home scene, by step, against merely fetching the files that the step takes. Both come from
 * this machine, where they are drawn and at hand.
 */
export async function start(): Promise<Record<string, Figure>> {
  await import('../../src/game/main');
  performance.setResourceTimingBufferSize(10_000);
  const times = STEPS.map(() => 0);
  let state = 0;
  Object.defineProperty(LoginUtil, 'loadingState', {
    get: () => state,
    set: (value: number) => {
      state = value;
      times[value] = performance.now();
    },
  });
  await new Client().start('yunke-bench');
  times.push(performance.now());

  const files = performance
    .getEntriesByType('resource')
    .filter(({ name }) => !/\.ts\b|node_modules/.test(name));
  const figures: Record<string, Figure> = {};
  for (const [step, name] of STEPS.entries()) {
    const [from = 0, to = 0] = times.slice(step, step + 2);
    const taken = files.filter(({ startTime }) => startTime >= from && startTime < to);
    if (name) figures[`start: ${name}`] = figure(to - from, await fetchAll(taken.map((file) => file.name)));
  }
  const all = Object.values(figures);
  const sum = (key: 'ours' | 'yardstick') => all.reduce((total, one) => total + one[key], 0);
  return { start: figure(sum('ours'), sum('yardstick')), ...figures };
}

function figure(ours: number, yardstick: number): Figure {
  return { ratio: ours / yardstick, ours, yardstick };
}

async function fetchAll(addresses: string[]): Promise<number> {
  const start = performance.now();
  await Promise.all(addresses.map(async (address) => (await fetch(address)).arrayBuffer()));
  return performance.now() - start;
}
