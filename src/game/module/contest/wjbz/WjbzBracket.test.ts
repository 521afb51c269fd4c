/*
 * Checks the numbering of places, the state of a match, and how a bracket turns stage records into
 * marks and cheer figures. The brackets are fed through `take` alone, with 5 as the current stage.
 */
import { expect, test } from 'vitest';
import { groupOf, matchState, positionInGroup } from './positions';
import { WjbzBracket } from './WjbzBracket';
import { BothType, FrontSeatState } from './WjbzConst';

/**
 * Turns places and role ids into the `pos` of a record: `{ 16: 1 }` gives `[{ p: 16, avo: { aid: 1
 * } }]`.
 */
const held = (places: Record<number, number>) =>
  Object.entries(places).map(([p, aid]) => ({ p: Number(p), avo: { aid } }));

test.each([
  [40, 8],
  [20, 4],
  [10, 2],
  [5, 1],
  [47, 15],
])('place %i is node %i of the second group', (position, node) => {
  expect([groupOf(position), positionInGroup(2, node)]).toEqual([2, position]);
});

test.each([
  [16, 5, true, BothType.ZuWei],
  [8, 5, true, BothType.Hide],
  [16, 4, false, BothType.Replay],
  [4, 3, false, BothType.Fighting],
  [1, 2, true, BothType.Hide],
  [3, 1, true, BothType.Replay],
  [1, -1, false, BothType.Replay],
])('the match for place %i in stage %i', (position, stage, isCheering, state) => {
  expect(matchState(position, stage, isCheering)).toBe(state);
});

test('the matches of a group are marked up to the first without a winner', () => {
  const bracket = new WjbzBracket(() => 5);
  const first = held({ 32: 1, 33: 2, 34: 3, 35: 4, 36: 5, 37: 6, 38: 7, 39: 8 });
  bracket.take({
    stage: [
      { tid: 6, pos: first },
      { tid: 5, pos: held({ 16: 1, 17: 4, 19: 7 }) },
    ],
  });
  // Places 32 to 39 are nodes 8 to 15 of group 1. Place 18 has no holder, so marking stops there,
  // and the known winner at 19 marks nobody.
  const { Suce, Fail } = FrontSeatState;
  const marks = bracket
    .getSelectionGame(1)
    .slice(8)
    .map(({ fightResult }) => fightResult);
  expect(marks).toEqual([Suce, Fail, Fail, Suce, undefined, undefined, undefined, undefined]);
});

test('a cheer counts once, also after the records tell of it; a total of 0 keeps the last one', () => {
  const bracket = new WjbzBracket(() => 5);
  const record = { tid: 6, pos: held({ 32: 1 }) };
  const cheer = { pos: 32, cost: [{ k: 1, v: 30 }] };
  // 40 is the recorded 10 plus the 30 of the cheer; `isNowGame` holds because `tid` 6 is the
  // current stage 5 plus 1.
  const figures = { cheerNum: 40, mySelfCheerNum: 30, isCheer: true, isNowGame: true };
  bracket.take({ stage: [{ ...record, allCheers: { 1: 10 } }] });
  bracket.take({ addVo: cheer, aid: 1, num: 30, pos: 32 });
  expect(bracket.getFrontSeatVo(32)).toMatchObject(figures);
  bracket.take({ stage: [{ ...record, allCheers: { 1: 0 }, cheerAids: [cheer] }] });
  expect(bracket.getFrontSeatVo(32)).toMatchObject(figures);
});
