import { LoginUtil } from '@/login/LoginUtil';
import { Client } from '../tour/page/Client';
import type { Figure } from './BenchPage';

/** The steps of a start by `LoginUtil.loadingState`, from 1 on: before that there are only the scripts to bring. */
const STEPS = ['configuration', 'skins', 'tables and pictures', 'login and modules', 'home scene'];

/**
 * From the start button to the home scene, against merely bringing the files that it takes, and each step against the
 * whole. The files come from this machine, drawn and at hand.
 */
export async function start(): Promise<Record<string, Figure>> {
  await import('@/game/main');
  performance.setResourceTimingBufferSize(10_000);
  const times: number[] = [];
  let state = 0;
  Object.defineProperty(LoginUtil, 'loadingState', {
    get: () => state,
    set: (value: number) => {
      state = value;
      times[value] = performance.now();
    },
  });
  await new Client().start('baihe-bench');
  times.push(performance.now());

  const [pressed = 0] = times;
  const whole = times.at(-1)! - pressed;
  const files = performance
    .getEntriesByType('resource')
    .filter(({ name, startTime }) => startTime >= pressed && !name.includes('/js/'));
  const steps = STEPS.map((name, index) => {
    const spent = times[index + 2]! - times[index + 1]!;
    return [`start: ${name}`, against(spent, whole)] as const;
  });
  return { start: against(whole, await bringAll(files)), ...Object.fromEntries(steps) };
}

function against(ours: number, yardstick: number): Figure {
  return { ratio: ours / yardstick, ours, yardstick };
}

async function bringAll(files: PerformanceEntryList): Promise<number> {
  const start = performance.now();
  await Promise.all(files.map(({ name }) => bring(name)));
  return performance.now() - start;
}

async function bring(address: string): Promise<void> {
  const data = await (await fetch(address)).blob();
  if (!data.type.startsWith('image/')) return;
  const picture = new Image();
  picture.src = URL.createObjectURL(data);
  await picture.decode();
  URL.revokeObjectURL(picture.src);
}
