/*
 * Checks the rules by which the guild's model, state and tables read partial server data, mainly
 * what is kept, replaced or dropped. Time comes from a replaced clock that a test moves by hand,
 * and the tables are small ones filled before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { LegionConfig } from './LegionConfig';
import { LegionJob, LegMissionState } from './LegionConst';
import type { LegionBody } from './LegionModel';
import { LegionModel } from './LegionModel';
import { LegionVo } from './LegionVo';
import { type Member, membersInOrder } from './members';

/**
 * Not set back between tests, so each one may rely only on how far it moves the clock itself.
 */
let time = 0;
beforeEach(() => {
  vi.spyOn(clock, 'now').mockImplementation(() => time);
  // Both raid ranges contain place 3 on purpose, and the last condition is a bare number, which
  // stands for that many or more.
  LegionConfig.initConfig({
    legion_init: { monsterRank: { value: '1-3,1001:1|3-5,1002:1' } },
    legion_banquet: {
      1: { condition: '1,4', reward: 'few' },
      2: { condition: '5,9', reward: 'some' },
      3: { condition: 10, reward: 'many' },
    },
  });
});
afterEach(() => vi.restoreAllMocks());

const modelOf = (body: LegionBody) => {
  const model = new LegionModel();
  model.updateData(body);
  return model;
};

test('countdowns: the raid and the impeachment run on below 0, the gathering outlasts a 0', () => {
  const guild = new LegionVo({ bCd: 5, ipsCd: 3, cCd: 60 });
  time += 10_000;
  guild.updataData({ cCd: 0 });
  // After 10 seconds 5 becomes -5 and 3 becomes -7, while 60 becomes 50 because the 0 sent in
  // between is ignored.
  expect([guild.getDemonsCd(), guild.getIpsCd(), guild.getGongxiuCd()]).toEqual([-5, -7, 50]);
  expect(new LegionVo({}).getIpsCd()).toBe(0);
});

test('blood comes only with its boss', () => {
  const guild = new LegionVo({ bid: 2, trps: { 1: 3, 2: 4 } });
  // Without a `bid` the patch is dropped, so the blood stays 3 + 4 = 7. A new `bid` without `trps`
  // clears it, yet 0 blood does not count as a victory then.
  guild.updataData({ trps: { 1: 0 } });
  expect(guild.demonsBlood).toBe(7);
  guild.updataData({ bid: 3 });
  expect([guild.demonsBlood, guild.demonsPass]).toEqual([0, false]);
});

// While boss 3 has blood left, boss 2 was the last to fall; at 0 it is boss 3 itself. Boss 1 gives
// nothing even at 0, and a running raid gives nothing yet.
test.each([
  [{ bs: 2, bid: 3, trps: { 1: 9 } }, 2],
  [{ bs: 2, bid: 3, trps: { 1: 0 } }, 3],
  [{ bs: 2, bid: 1, trps: { 1: 0 } }, undefined],
  [{ bs: 1, bid: 3 }, undefined],
])('the kill reward of %j is that of boss %s', (leg, bossId) => {
  expect(modelOf({ leg: { id: 1, ...leg }, bj: true }).killRewardId).toBe(bossId);
});

test('of overlapping places the last range holds', () => {
  // Place 3 fits 1-3 and 3-5; the list is searched from its end, so 1002 is found first.
  expect(modelOf({ leg: {}, my: { r: 3, h: 1 } }).getRankReward()).toEqual([{ k: 1002, v: 1 }]);
});

test('the gathering pays by how many take part', () => {
  // 0 lies below the lowest range, and 11 is covered by the open-ended 10.
  expect([0, 4, 7, 11].map((count) => LegionConfig.getRewardConf(count)?.reward)).toEqual([
    undefined,
    'few',
    'some',
    'many',
  ]);
});

test('a mission finishes by its own time', () => {
  const model = modelOf({ tasks: [{ id: 1, state: LegMissionState.run, cd: 5 }] });
  expect(model.getHasGetRewardTask()).toBe(false);
  // Exactly at the end of its 5 seconds the mission already counts as finished.
  time += 5000;
  expect([model.getHasGetRewardTask(), model.getHasRunTask()]).toEqual([true, false]);
});

test('without a guild the player is still told what is his own', () => {
  // The body is merged before the guild is cleared, so the job sent along is reset, too.
  const model = modelOf({ out: true, sks: { 1: 3 }, dr: true, mj: LegionJob.Leader });
  expect([model.sks, model.dr, model.mj]).toEqual([{ 1: 3 }, true, LegionJob.Normal]);
});

test('another guild keeps nothing of the last', () => {
  const model = modelOf({ leg: { id: 1, nt: '旧' }, mj: LegionJob.Leader });
  // Here the old guild is cleared before the merge; the job is missing from the body and thus
  // falls back to the ordinary one.
  model.updateData({ leg: { id: 2 } });
  expect([model.legionVo?.nt, model.mj]).toEqual(['', LegionJob.Normal]);
});

test('news of a guild that come after the player has left it make him no member again', () => {
  const model = modelOf({ leg: { id: 1 } });
  model.updateData({ out: true });
  model.updateData({ leg: { ms: 7 } });
  expect(model.getHasLegion()).toBe(false);
});

test('on a new day he may donate again', () => {
  const model = modelOf({ leg: {}, dns: { 4: 3 } });
  // The counts are replaced as a whole; merged by key, the old 3 would survive.
  model.updateData({ dns: {} });
  expect(model.dns).toEqual({});
});

test('the menu is lit for applications and rewards, not for what may be done', () => {
  const model = modelOf({ leg: { id: 1, bs: 1, bid: 5, cs: 1 }, bn: 1, dr: true, tasks: [{ id: 1 }] });
  // Each call adds to the same model, so the second differs from the first only in `dr`.
  const isLit = (body: LegionBody) => {
    model.updateData(body);
    return model.isLegionBtnEff();
  };
  expect([isLit({}), isLit({ dr: false })]).toEqual([false, true]);
});

test('a newcomer whose contribution is left out stands below those who have given', () => {
  const members = [{ aid: 1, mc: 5 }, { aid: 2 }, { aid: 3, mc: 9 }].map(
    (one) => ({ j: 5, ...one }) as Member,
  );
  expect(membersInOrder(members).map(({ aid, mc }) => [aid, mc])).toEqual([
    [3, 9],
    [1, 5],
    [2, 0],
  ]);
});
