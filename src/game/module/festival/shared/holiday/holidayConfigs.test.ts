/*
 * Fills configs from small made-up tables and checks what they derive from them. The configs are
 * shared objects, so each test calls `initConfig` before it reads.
 */
import { expect, test } from 'vitest';
import { initTable, numbered } from '@sandbox/growth';
import { MidAutumnConfig } from '@/game/module/festival/midautumn/MidAutumnConfig';
import { MidsummerConfig } from '@/game/module/festival/midsummer/MidsummerConfig';
import { PrairieStyleConfig } from '@/game/module/festival/prairiestyle/PrairieStyleConfig';

test('the settings of the games are read into the units that they work with', () => {
  const tables = {
    zhongqiu_init: initTable({ swingRange: '30:150', swingSpeed: 70 }),
    solstice_init: initTable({ refreshRange: '0.1,0.3', mileageRatio: '1:4', jumpDistance: 8 }),
  };
  for (const config of [MidAutumnConfig, PrairieStyleConfig]) config.initConfig(tables);
  // 60 and −60 are 90 less each end of the range. The span of 120 divided by 70, times 1000, gives
  // 1714 once rounded.
  expect([MidAutumnConfig.swingRange, MidAutumnConfig.allRangeTime]).toEqual([{ k: 60, v: -60 }, 1714]);
  // The jump of 8 becomes 2 through the ratio 1:4.
  expect([PrairieStyleConfig.refreshRange, PrairieStyleConfig.jumpDistance]).toEqual([{ k: 0.1, v: 2 }, 2]);
});

test('what the weights of the pieces leave over goes to the last one', () => {
  MidsummerConfig.initConfig({ midsummer_games: numbered([{ typeweight: 3000 }, { typeweight: 5000 }]) });
  // A lot equal to the first weight still takes the first piece, and 3001 takes the second. The
  // weights add up to 8000, so 10,000 lies beyond them and falls to the last.
  expect([3000, 3001, 10_000].map((lot) => MidsummerConfig.getGameConf(lot)?.typeweight)).toEqual([
    3000, 5000, 5000,
  ]);
});
