import { expect, test } from 'vitest';
import type { Player } from './module';
import maintask from './modules/home/maintask';

test('what is done before its chapter opens is done when it does', () => {
  const role = { l: 1 };
  const player = { stateOf: () => role } as unknown as Player;
  const state = maintask.state!(player);
  const after = (request: string) => maintask.sees!(request, {}, state, player);
  expect(after('COMPETITIVE_MATCH_REQ')).toBeUndefined();
  role.l = 2;
  const update = expect.arrayContaining([{ id: 203, p: 1, f: 1, g: 0 }]);
  expect(after('AVATAR_LOAD_REQ')).toEqual({ MISSION_PUSH: { c: 2, update } });
});
