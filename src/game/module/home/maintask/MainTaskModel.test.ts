/*
 * Tests of the order of tasks, of the rewards that wait and of the end of the quest, on two
 * chapters with three tasks and one. Each test feeds a new model with records as the server sends
 * them and reads back the lists and flags.
 */
import { beforeEach, expect, test } from 'vitest';
import { DailyTaskConfig } from '@/game/module/home/dailytask/DailyTaskConfig';
import { MainTaskModel, type TaskRecord } from './MainTaskModel';
import { progressText } from './progressText';

let quest: MainTaskModel;

beforeEach(() => {
  // In chapter 1 sort runs against the ids, so that an order by sort can't be mistaken for one by
  // id.
  const row = (id: number, chapter: number, sort: number) => ({ id, chapter, sort });
  DailyTaskConfig.initConfig({
    daily_main: { 1: { unlock: 1 }, 2: { unlock: 5 } },
    daily_mission: { 11: row(11, 1, 3), 12: row(12, 1, 2), 13: row(13, 1, 1), 21: row(21, 2, 1) },
  });
  quest = new MainTaskModel();
});

const record = (id: number, state: 'open' | 'done' | 'claimed'): TaskRecord => ({
  id,
  p: 0,
  f: Number(state !== 'open'),
  g: Number(state === 'claimed'),
});
const listed = (chapter: number) => quest.getTaskList(chapter).map(({ row }) => row.id);

test('what can be claimed comes first, and what is claimed last', () => {
  quest.updateData({ c: 1, ms: [record(11, 'done'), record(12, 'open'), record(13, 'claimed')] });
  // By sort alone it would be 13, 12, 11; the state counts first.
  expect(listed(1)).toEqual([11, 12, 13]);
  expect(quest.getCurVo()?.row.id).toBe(11);
  expect(quest.isChapterEff(1)).toBe(true);

  // One record alone, and one of a task that the tables don't know.
  quest.updateData({ c: 0, update: record(11, 'open') });
  quest.updateData({ update: [record(99, 'done')] });
  // A chapter of 0 does not replace the 1, and the record of 99 is dropped. 11 and 12 are now both
  // open, so sort decides, 2 before 3. Only one of three tasks is finished, so no chapter reward
  // waits.
  expect([quest.c, listed(1), quest.isChapterEff(1)]).toEqual([1, [12, 11, 13], false]);
  expect(quest.getCurVo()?.row.id).toBe(12);

  quest.updateData({ c: 1 }, { replace: true });
  // Even a replacing update keeps the tasks when it brings no records.
  expect(listed(1)).toEqual([12, 11, 13]);
});

test('a finished chapter has one more reward, and the last one ends the quest', () => {
  quest.updateData({ c: 2, ms: [11, 12, 13, 21].map((id) => record(id, 'claimed')) });
  // Each task is claimed, but f also wants as many entries in cg as there are chapters, here 2.
  expect([quest.isChapterDone(1), quest.isChapterEff(1), quest.f]).toEqual([true, true, false]);
  quest.updateData({ cg: [1] });
  expect([quest.isChapterEff(1), quest.isChapterEff(2), quest.f]).toEqual([false, true, false]);
  quest.updateData({ cg: [1, 2] });
  expect([quest.f, quest.getCurVo()]).toEqual([true, undefined]);
});

test('a quest of which the server says nothing is at its beginning, with nothing to claim', () => {
  expect([quest.c, quest.isChapterDone(quest.c), quest.f]).toEqual([1, false, false]);
});

test('a task of whose progress the server says nothing has none', () => {
  quest.updateData({ c: 1, ms: [{ id: 11 }] });
  const [task] = quest.getTaskList(1);
  // The record has no p, so the count must appear as 0 between its colour tags, after the wide
  // bracket.
  expect(String(progressText(task!, 0))).toMatch(/（.*>0<.*）/);
});
