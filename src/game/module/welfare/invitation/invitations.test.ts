/*
 * Checks the rules for invitations without a view or a server, on plain objects that have the
 * event's state, texts and claims.
 */
import { expect, test } from 'vitest';
import { TemplateTexts } from '@/common/activity/readers';
import {
  getInvateList,
  getMoreDataByType,
  getRemainNum,
  getTabRedPoint,
  inviterOf,
  MoreType,
  markClaimed,
  state,
  texts,
} from './invitations';

function event(changes: Partial<typeof state>) {
  const template = new TemplateTexts(texts);
  template.take({ reward: '5,1001:1|10,1001:2', more: '1,5,1001:1|1,3,1001:1|1,10,1001:1|2,5,1001:1' });
  // Each event gets its own empty list of claims, so that marking in one test can't reach another.
  return { state: { ...state, ...changes }, texts: template.values, own: { claimed: [] } };
}

test('invitations count towards the top target', () => {
  // The top target is 10, so 7 leaves 3, and 12 gives 0 instead of a negative number.
  expect([7, 12].map((num) => getRemainNum(event({ num })))).toEqual([3, 0]);
  expect(getInvateList(event({ num: 7, ns: [5] }))).toMatchObject([
    { isInvate: true, isReceive: true },
    { isInvate: false, isReceive: false },
  ]);
});

test('a claim marks one tier of one type, for good', () => {
  const invitations = event({ st: 2, rt: 5 });
  // The 99 and the type 7 match no tier and do no harm. The tier of 5 in type 2 stays claimable,
  // and the claimed one of type 1 moves behind 3 and 10.
  markClaimed(invitations, { 1: [5, 99], 7: [5] });
  markClaimed(invitations, { 1: [] });
  expect(getMoreDataByType(invitations, MoreType.leiYao).map(({ allCount }) => allCount)).toEqual([3, 10, 5]);
  expect([1, 2, 3].map((type) => getTabRedPoint(invitations, type))).toEqual([false, true, false]);
});

test.each([
  ['sh%5Fabc', '1', 'sh_abc'],
  ['', '1', undefined],
  ['%E0%A4%A', '1', undefined],
  [{ springMod: 1 }, '1', undefined],
  [{ key: 'abc' }, '42', 'abc'],
  [{}, '42', undefined],
  [{ key: '' }, '42', undefined],
])('the launch query %j on channel %s names %s', (query, channel, inviter) => {
  expect(inviterOf(query, channel)).toBe(inviter);
});
