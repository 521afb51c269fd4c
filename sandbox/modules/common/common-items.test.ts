import { expect, test } from 'vitest';
import { readContent } from '@sandbox/content';
import { powerAt } from '@sandbox/levelOf';
import type { Player } from '@sandbox/module';
import { GROWING } from '@sandbox/modules/player/pack';
import { powerOf } from '@sandbox/roleAttributes';
import { addAttr } from '@/framework/helpers/attributes';

/** From here on frames are purple, and finer still. */
const PURPLE = 7;

test('a pill or a wine that looks rare raises who begins to find such things by a hundredth', async () => {
  const { tables } = await readContent();
  const rare = Object.values(tables.item_base!).filter(
    ({ effecttype, quality }) => GROWING.includes(Number(effecttype)) && Number(quality) >= PURPLE,
  );
  const gains = rare.map(({ name, param }) => ({
    name,
    gain: powerOf({ tables } as Player, addAttr({}, String(param))),
  }));
  expect(gains.length).toBeGreaterThan(6);
  expect(gains.filter(({ gain }) => gain < 0.01 * powerAt(12))).toEqual([]);
});
