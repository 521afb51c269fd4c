/*
 * Times `getOneKeyList` on 60 members against `plainSearch` on the first 15 of them, under three
 * sets of conditions. Each set is handed to `compare` by itself and gives one figure under its own
 * name.
 */
import { dice, plainSearch, someMembers } from '@test/plainSearch';
import { readConditions } from '@/game/module/estate/clan/door/conditions';
import { getOneKeyList } from '@/game/module/estate/clan/door/oneKey';
import type { Figure } from './BenchPage';
import { compare } from './compare';

const PLACES = 5;
const CASES = {
  'few groups fit': '1:5,1;4:0,455',
  'no group fits': '1:5,1;4:0,500',
  'five conditions': '1:3,3;2:2,2;3:2,1;3:2,2;4:0,420',
};

/** The one-key choice of 5 from 60 disciples. Trying every group would take minutes, so the yardstick has only 15. */
export async function oneKey(): Promise<Record<string, Figure>> {
  // One clan serves all cases and both searches. Of 15 members there are 3,003 groups of five, of
  // 60 there are 5,461,512, so the ratio doesn't compare equal work.
  const clan = someMembers(60, dice(11));
  const figures: Record<string, Figure> = {};
  for (const [name, text] of Object.entries(CASES)) {
    const time = (search: typeof plainSearch, size: number) => () => {
      const start = performance.now();
      // Slicing the clan and reading the conditions are timed too, on both sides.
      for (let run = 0; run < 5; run++) search(clan.slice(0, size), readConditions(text), PLACES);
      return (performance.now() - start) / 5;
    };
    figures[`one-key choice, ${name}`] = await compare(time(getOneKeyList, 60), time(plainSearch, 15));
  }
  return figures;
}
