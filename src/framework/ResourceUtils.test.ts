/*
 * Checks when loaded resources are freed, with two groups that share the resource b and a clock
 * that is moved by hand.
 */
import { Texture } from 'pixi.js';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import { ResourceUtils } from './ResourceUtils';

beforeAll(() => void clock.manual());
afterAll(() => clock.system());

it('frees what no screen uses, some time after the last one let go', async () => {
  const groups = { one: ['a', 'b'], two: ['b'] };
  resources.addConfig(
    {
      groups: Object.entries(groups).map(([name, keys]) => ({ name, keys })),
      resources: ['a', 'b'].map((name) => ({ name, type: 'image', url: `${name}.png` })),
    },
    '',
  );
  resources.loadTexture = async () => new Texture();
  const utils = new ResourceUtils();
  utils.recodeGroup('one');
  utils.recodeGroup('two');
  await utils.loadGroup('one');
  clock.advance(60_000);
  // The resource a loses its only user here, while b is still held for group two.
  utils.destroyGroup('one');
  // Once too often does no harm to others.
  utils.destroyGroup('one');
  // At exactly 8000 ms a stays, one more frees it: the minute before the release doesn't count.
  clock.advance(8000);
  utils.destroyRes();
  expect(resources.loaded).toEqual(['a', 'b']);
  clock.advance(1);
  utils.destroyRes();
  expect(resources.loaded).toEqual(['b']);
  // Mode 2 frees b although group two still holds it.
  utils.destroyGroup('two', 2);
  expect(resources.loaded).toEqual([]);
});
