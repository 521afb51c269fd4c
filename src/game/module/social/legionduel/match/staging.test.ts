/*
 * Checks how a match becomes figures on the arena, and besides that the steps of `Sight`, the
 * count of wins and the paging of a list. `beforeAll` sets the shared settings that the staging
 * reads, and the tests of matches build their models with `duelOf`. Two guilds, each with a leader
 * and one member of team 1, serve throughout. The right guild is the player's own, since
 * `cvo.leaderAid` is 20.
 */
import { beforeAll, expect, test } from 'vitest';
import { LegionDuelConfig } from '../LegionDuelConfig';
import {
  LEADER_BOUT,
  LegionDuelMatchStateType,
  LegionDuelMatchType,
  LegionDuelReportType,
  LegionDuelTeamType,
} from '../LegionDuelConst';
import { LegionDuelModel } from '../LegionDuelModel';
import { Pages } from '../Pages';
import type { LegionDuelBoutVo, LegionDuelFightVo } from '../records';
import { Sight } from './Sight';
import { stageArena } from './staging';

const { conduct, rest } = LegionDuelMatchStateType;
const { immortal, peak } = LegionDuelTeamType;
const { leader, unit } = LegionDuelReportType;

beforeAll(() => {
  const settings = { leaderGames: 3, gameTime: 30, attackTime: 4, resultTime: 5, winBuff: 1 };
  // Each number is wrapped as text first, so that 3 becomes `{ value: '3' }`.
  LegionDuelConfig.initConfig({
    legwar_init: Object.fromEntries(
      Object.entries(settings).map(([key, value]) => [key, { value: String(value) }]),
    ),
    legwar_buff: { 1: { effect: 'glow,200,300' } },
  });
});

/**
 * Everybody ends with 30 of 100 health, so a fight that gave away its end would show 30 from the
 * start.
 */
const fighter = (aid: number, t: number, stk = 0) => ({ vo: { aid }, t, hp: 30, thp: 100, stk });
const left = { lid: 1, leaderAid: 10, ms: [fighter(10, 0), fighter(11, 1)] };
const right = { lid: 2, leaderAid: 20, ms: [fighter(20, 0), fighter(21, 1)] };
const game = { bout: LEADER_BOUT, left: left.ms[0], right: right.ms[0], win: 20 };
/**
 * The streak of 3 already includes this win of fighter 11.
 */
const teamFight = { bout: 1, idx: 1, left: fighter(11, 1, 3), right: fighter(21, 1), win: 11 };

/**
 * `match` is spread last, so a test can replace a whole guild. The live round is 2 unless it says
 * otherwise.
 */
function duelOf(match: LegionDuelFightVo, rvo: LegionDuelBoutVo[], type: number = LegionDuelMatchType.group) {
  const duel = new LegionDuelModel();
  duel.updateData({
    type,
    rvo,
    dcd: 27_500,
    cvo: { type: immortal, leaderAid: 20 },
    fvo: { r: 2, left, right, ...match },
  });
  return duel;
}

// After one game of three the contest is still open, so the loser lies there; after the third he
// flies. Without animation the place is filled from the guild that `winLid` names, here 2, which
// leaves the left side empty.
test.each([
  ['a game runs', conduct, 1, true, ['move', 'move']],
  ['a game is lost', rest, 1, true, ['die', 'stand']],
  ['the last game is lost', rest, 3, true, ['fly', 'stand']],
  ['the loser has gone', rest, 3, false, [undefined, 'stand']],
])('the leaders when %s', (_when, st, games, isAnimated, poses) => {
  const duel = duelOf({ bout: LEADER_BOUT, st, winLid: games === 3 ? 2 : 0 }, Array(games).fill(game));
  const [leaders, team] = stageArena(new Sight(duel), isAnimated);
  expect([leaders!.left?.pose, leaders!.right?.pose]).toEqual(poses);
  // The buff reaches the winning guild's team only when all three games have been played.
  expect([team!.left?.hasBuff, team!.right?.hasBuff]).toEqual([false, games === 3]);
  expect([team!.left?.isFoe, team!.right?.isFoe]).toEqual([true, false]);
});

test('the leader who has won the most games stays, though he has lost the last', () => {
  // `winLid` names the left guild although `win` of the last game is 20, the right leader; pose,
  // buff and triumph must follow `winLid`.
  const duel = duelOf({ bout: LEADER_BOUT, st: rest, winLid: 1 }, Array(3).fill(game));
  const [leaders] = stageArena(new Sight(duel), true);
  expect(leaders!.left).toMatchObject({ pose: 'stand', hasBuff: true, triumphs: true });
  expect(leaders!.right).toMatchObject({ pose: 'fly', hasBuff: false, triumphs: false });
});

test('a running fight gives away neither its end nor the streak', () => {
  const staged = (st: number) =>
    stageArena(new Sight(duelOf({ bout: 1, st, winLid: 1 }, [teamFight])), true)[1]!;
  // With the whole fight to go, health is (100 - 30) * 1 + 30 = 100, and the streak is 3 - 1 = 2,
  // as the running win is taken off again.
  expect(staged(conduct).left).toMatchObject({ hp: 100, streak: 2, pose: 'move' });
  expect(staged(rest)).toMatchObject({ left: { hp: 30, streak: 3 }, right: { pose: 'fly' } });
  expect(new Sight(duelOf({ bout: 1, st: conduct }, [teamFight])).fights).toEqual([]);
});

test('the bout that the player looks at is staged, not the live one', () => {
  const duel = duelOf({ bout: 1, st: conduct, winLid: 1 }, [teamFight]);
  const poses = (bout: number) =>
    stageArena(new Sight(duel, LegionDuelMatchType.group, 2, bout), true)
      .slice(0, 2)
      .map(({ left, right }) => [left?.pose, right?.pose]);
  // In bout 1 the victor of the leaders' games stands alone while team 1 fights. Looking back at
  // the leaders' bout, their place moves instead, and the first member of each team 1 stands by.
  expect([poses(1), poses(LEADER_BOUT)]).toEqual([
    [
      ['stand', undefined],
      ['move', 'move'],
    ],
    [
      ['move', undefined],
      ['stand', 'stand'],
    ],
  ]);
});

test('another round and a bye leave the arena empty', () => {
  // The live round is 2, so a sight of round 1 isn't of the live match.
  const earlier = new Sight(duelOf({ bout: 1, st: conduct }, [teamFight]), LegionDuelMatchType.group, 1);
  for (const sight of [earlier, new Sight(duelOf({ bout: 1, isb: true }, [teamFight]))]) {
    expect(stageArena(sight, true).flatMap(Object.values).filter(Boolean)).toEqual([]);
  }
});

test('the steps lead through the rounds to the peak, and through the bouts to the leaders', () => {
  const duel = duelOf({ bout: 1, mb: 2 }, [], LegionDuelMatchType.peak);
  const { roundLast, roundNext, boutLast, boutNext } = new Sight(duel);
  // Back from the peak lies group round 2, the live round number. From bout 1 the steps lead to
  // the leaders' bout, -1, and to bout 2, which `mb` still allows.
  expect([roundLast, roundNext, boutLast, boutNext]).toEqual([
    [immortal, leader, 2, -1],
    undefined,
    [peak, leader, -1, -1],
    [peak, unit, -1, 2],
  ]);
  // Past the last group round the next step is the peak, because the duel itself has moved on to
  // it.
  expect(new Sight(duel, LegionDuelMatchType.group, 2).roundNext).toEqual([peak, leader, -1, -1]);
});

test('a round without an opponent leaves his wins alone', () => {
  const duel = duelOf({ right: { num: 4 } }, []);
  // The update has no count for the right guild, so its 4 must survive while the left one gets its
  // 1.
  duel.countWins({ type: immortal, r: 1, upds: [{ left: { num: 1 }, right: {} }] });
  expect([duel.fvo?.left?.num, duel.fvo?.right?.num]).toEqual([1, 4]);
});

test('a page of a tab that was left is dropped', () => {
  const pages = new Pages<string>();
  pages.next(immortal);
  pages.next(peak);
  // These rows belong to `immortal` but arrive after the switch to `peak`, so they must not appear
  // among the rows.
  pages.add(immortal, 1, ['late'], 1);
  pages.add(peak, 1, ['first'], 1);
  expect([pages.rows, pages.next(peak)]).toEqual([['first'], undefined]);
});
