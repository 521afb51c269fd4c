/*
 * Checks on bare models, without a server, how the path through a story is recorded and read back.
 */
import { expect, test } from 'vitest';
import { StoryConfig, StoryType } from './StoryConfig';
import { StoryModel } from './StoryModel';

const choice = { id: 5, type: StoryType.select, text: '去|留', next: '11,12' };

// The options lead to 11 and 12, so 12 after 5 means the second one, '留'. A -1 after the choice is
// passed over in favour of a later visit, and without a follower the dots stand in.
test.each([
  [[5, 12, 5, -1], '留'],
  [[5, -1, 5, 11], '去'],
  [[5, -1], '...'],
  [[5], '...'],
])('after %j the choice reads %s', (records, said) => {
  expect(Object.assign(new StoryModel(), { records }).getSelectContent(choice)).toBe(said);
});

// Node 2 is already recorded and -1 is no story, so neither adds anything.
test.each([
  [40, true, [40]],
  [40, false, [1, 2, 40]],
  [2, false, [1, 2]],
  [-1, false, [1, 2]],
])('node %d is recorded (anew: %s) as %j', (nid, startsAnew, records) => {
  const model = Object.assign(new StoryModel(), { nid, records: [1, 2] });
  model.record(startsAnew);
  expect(model.records).toEqual(records);
});

// Node 5 is repeated at the end because it is at hand again, while 8 already stands last and is
// not doubled.
test.each([
  [8, [5, 8], [5, 8]],
  [5, [5, 8], [5, 8, 5]],
  [11, [5, 8], [5, 8, 11]],
  [-1, [5, 8], [5, 8]],
])('at node %d after %j the story reads %j', (nid, records, ids) => {
  StoryConfig.initConfig({ story_base: Object.fromEntries([5, 8, 11].map((id) => [id, { id }])) });
  expect(Object.assign(new StoryModel(), { nid, records }).nodes.map(({ id }) => id)).toEqual(ids);
});
