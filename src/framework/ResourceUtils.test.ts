import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import { ResourceUtils } from './ResourceUtils';

beforeAll(() => void clock.manual());
afterAll(() => clock.system());

it('frees what no screen uses, some time after the last one let go', () => {
  const freed: string[] = [];
  vi.spyOn(resources, 'destroyRes').mockImplementation((name) => freed.push(name) > 0);
  resources.addConfig(
    {
      groups: [
        { name: 'one', keys: ['a', 'b'] },
        { name: 'two', keys: ['b'] },
      ],
      resources: ['a', 'b'].map((name) => ({ name, type: 'json', url: `${name}.json` })),
    },
    '',
  );
  const utils = new ResourceUtils();
  utils.recodeGroup('one');
  utils.recodeGroup('two');
  utils.destroyGroup('one');
  clock.advance(8000);
  utils.destroyRes();
  expect(freed).toEqual([]);
  clock.advance(1);
  utils.destroyRes();
  expect(freed).toEqual(['a']);
  utils.destroyGroup('one', 2);
  expect(freed).toEqual(['a', 'a', 'b']);
});
