/*
 * Checks the battlefield model by feeding it message bodies and reading back its state, along with
 * the path search and the reading of effect strings. All tests share one hand-driven clock that is
 * never set back, so they rely on time differences and not on absolute times.
 */
import { type FederatedPointerEvent, Point } from 'pixi.js';
import { beforeAll, expect, test } from 'vitest';
import { content } from '@sandbox/modules/contest/battlefield/content';
import { clock } from '@/engine/clock';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { BattlefieldConfig } from './BattlefieldConfig';
import { BattlefieldItemType, BattlefieldStateType } from './BattlefieldConst';
import { BattlefieldModel } from './BattlefieldModel';
import type { BattlefieldBody } from './battlefieldRecords';
import { readSpecial } from './map/readSpecial';

const { trap, prop } = BattlefieldItemType;

/**
 * Applies the bodies in the order given. A body with `mcd` starts the penalty timer, which is
 * stopped here so that it cannot fire in a later test; the countdown itself goes on, and
 * `getPunishTime()` still answers.
 */
function modelAfter(...bodies: BattlefieldBody[]): BattlefieldModel {
  const model = new BattlefieldModel();
  for (const body of bodies) model.updateData(body);
  model.removePunishTimer();
  return model;
}

beforeAll(() => {
  clock.manual(0);
  BattlefieldConfig.initConfig(content.tables ?? {});
});

// The keys stand in the wrong order on purpose. Object 9 falls to the second body's whole list, 1
// to `rm`, and 2 keeps its tid while `um` moves it. Player 5 is removed by `raid`, yet his name
// can still be found.
test('whole lists go before changes and removals, and an entry changes only its own keys', () => {
  const { game } = modelAfter(
    { m: [{ uid: 9 }], p: [{ aid: 3 }] },
    { rm: [1], um: [{ uid: 2, st: '4,5' }], m: [{ uid: 1 }, { uid: 2, tid: 7 }] },
    { raid: [5], up: [{ aid: 2, hp: 1 }], p: [{ aid: 2, b: 3 }, { aid: 5, fv: { n: '甲' } }, { aid: 5000 }] },
  );
  expect([...game.m.values()]).toMatchObject([{ uid: 2, tid: 7, x: 4, y: 5 }]);
  expect([...game.p.values()]).toMatchObject([{ hp: 1, b: 3, isRobot: true }, { isRobot: false }]);
  expect(game.namesOf(5)).toEqual(['', '甲']);
});

test('the times of the period, of an object and of a player are apart', () => {
  const model = modelAfter({
    scd: 100,
    um: [{ uid: 1, dcd: 200, pcd: 300 }],
    up: [{ aid: 1, scd: 400, dcd: 500 }],
  });
  clock.advance(50);
  // The new `dcd` starts afresh at 900, while the others have lost 50. Zone 4 is only announced:
  // it is in `ps` but not yet poisoned, and its countdown is the configured 15 seconds.
  model.updateData({ up: [{ aid: 1, dcd: 900 }], pn: 4 });
  const [object, player] = [model.game.m.get(1), model.game.p.get(1)];
  const times = [model.scd, object?.dcd, object?.pcd, player?.scd, player?.dcd, model.pcd];
  expect(times.map((time) => time?.left())).toEqual([50, 150, 250, 350, 900, 15_000]);
  expect([model.ps, model.poisonedZones]).toEqual([[4], []]);
});

// Both objects lie on 2,2. Removing the prop may clear the cell's trap entry only if that entry is
// the removed object itself.
test('a trap stays when something else is taken from its cell', () => {
  const model = modelAfter(
    {
      m: [
        { uid: 1, t: trap, st: '2,2' },
        { uid: 2, t: prop, st: '2,2' },
      ],
    },
    { rm: [2] },
  );
  expect(model.game.trapAt({ x: 2, y: 2 })?.uid).toBe(1);
  model.updateData({ rm: [1] });
  expect(model.game.trapAt({ x: 2, y: 2 })).toBeUndefined();
});

// In the third row five joins use up the allowance, so the penalty counts as 0 although `mcd`
// still runs, and the dot stays off.
test.each<[BattlefieldBody, red: boolean, punish: number]>([
  [{}, true, 0],
  [{ mcd: 900 }, false, 900],
  [{ mcd: 900, t: 5 }, false, 0],
  [{ ecd: 900 }, false, 0],
  [{ s: BattlefieldStateType.ready }, false, 0],
])('red dot and penalty after %j', (body, red, punish) => {
  const model = modelAfter({ s: BattlefieldStateType.open }, body);
  expect([model.getAllRed(), model.getPunishTime()]).toEqual([red, punish]);
});

test('nobody waits for a game once the period is over', () => {
  const model = modelAfter({ s: BattlefieldStateType.open });
  model.isMatch = true;
  for (const s of [BattlefieldStateType.open, BattlefieldStateType.shut]) {
    model.updateData({ s });
    expect(model.isMatch).toBe(s === BattlefieldStateType.open);
  }
});

// The calls come 0, 30, 50 and 51 ms after the first. A gap of exactly 50 is still refused; 51
// passes because refused calls do not renew the last time.
test('a refused move does not hold up the next one', () => {
  const model = modelAfter();
  const passed = [0, 30, 20, 1].map((pause) => {
    clock.advance(pause);
    return model.checkMove();
  });
  expect(passed).toEqual([true, false, false, true]);
});

// All three arrive at one clock time but were made 700, 300 and 0 ms before. The gaps of 400 and
// 300 count, not the moment of delivery.
test('taps of which a busy client hears at once all move the player', () => {
  const model = modelAfter();
  const passed: boolean[] = [];
  clock.advance(1000);
  for (const delay of [700, 300, 0]) {
    const tap = { type: 'pointertap', pointerId: delay, global: new Point(delay, 0), target: { label: '' } };
    const nativeEvent = { timeStamp: clock.now() - delay };
    const composedPath = () => [];
    strayTaps.filter({ ...tap, nativeEvent, composedPath } as unknown as FederatedPointerEvent, () => {
      passed.push(model.checkMove());
    });
  }
  expect(passed).toEqual([true, true, true]);
});

// Page 2 brings place 2 again with 0 points; the row already held wins, and only place 3 is added.
test('a place that a later page repeats keeps its first row', () => {
  const model = modelAfter();
  model.updateRank({
    currPage: 1,
    as: [
      { r: 2, wxjf: 8 },
      { r: 1, wxjf: 9 },
    ],
  });
  model.updateRank({
    currPage: 2,
    as: [
      { r: 2, wxjf: 0 },
      { r: 3, wxjf: 7 },
    ],
  });
  expect(model.as?.map(({ wxjf }) => wxjf)).toEqual([9, 8, 7]);
});

// The rock at 3,5 is passed through column 2 in straight steps. The start is not part of the way,
// and a goal inside the rock gives an empty one.
test('a way leads round rocks without cutting their corners, and never into one', () => {
  expect(BattlefieldConfig.getPath(3, 4, 3, 6).map(({ x, y }) => `${x},${y}`)).toEqual([
    '2,4',
    '2,5',
    '2,6',
    '3,6',
  ]);
  expect(BattlefieldConfig.getPath(3, 4, 3, 5)).toEqual([]);
});

// Only the tenth part of the string changes: a positive count is the number of plays, -2 plays
// once and stays, and -1 is handed on as it is.
test.each([
  [3, true, { playNum: 3, unRemove: false }],
  [-2, false, { playNum: 1, unRemove: true }],
  [-1, false, { playNum: -1, unRemove: false }],
])('an effect with the count %i', (count, endsBuff, options) => {
  expect(readSpecial(`mc:100:80:0:5:1:1:1:0:${count}::`)).toMatchObject({ endsBuff, options });
});
