/*
 * Checks the rules of achievements at three levels: the state of a single one, the order and the
 * news in the model, and the queue of banners. The table of rows is set up anew before each test,
 * and one test replaces it with its own. The model tests mock the lookup of other models to give
 * undefined, so the years of cultivation count as 0. The banner test drives the clock by hand.
 */
import '@test/theme';
import '@/engine/ui/components';
import { beforeEach, expect, test, vi } from 'vitest';
import { AwardState } from '@/common/activity/AwardState';
import { clock } from '@/engine/clock';
import { removeAllTweens } from '@/engine/motion/tween';
import { App } from '@/framework/App';
import { LayerManager } from '@/framework/view/layers';
import {
  AchievementConfig,
  type AchievementRow,
  AchievementType,
  AchievementType2,
} from './AchievementConfig';
import { AchievementModel } from './AchievementModel';
import { AchieveUnlock } from './AchieveUnlock';
import { achievementOf } from './achievements';

const { CULT, EXP } = AchievementType;
const { XIULIAN, SECTJOB } = AchievementType2;
const { CAN_GET, CANNOT_GET, HAVE_GOT } = AwardState;

/**
 * Type2 9 matches no special kind, so by default a row is met once p reaches 10.
 */
const row = (id: number, columns: Partial<AchievementRow> = {}) =>
  ({ id, type: EXP, type2: 9, complete: 10, ...columns }) as AchievementRow;

beforeEach(() => {
  const rows = [row(1), row(2, { last: 1 }), row(3, { last: 4 }), row(4), row(5, { type2: 8 })];
  AchievementConfig.initConfig({
    achieve_achieve: Object.fromEntries(rows.map((entry) => [entry.id, entry])),
  });
});

// Each line gives the columns, the record and the expected state, p and f. A missing or zero goal
// counts as 1, so p 1 meets it and p 0 doesn't. A taken one shows its full goal: p 3 becomes 10.
test.each([
  ['counted', {}, { p: 9 }, [CANNOT_GET, 9, 0]],
  ['reached', {}, { p: 12, f: 7 }, [CAN_GET, 12, 7]],
  ['without a number', { complete: undefined }, { p: 1 }, [CAN_GET, 1, 0]],
  ['of 0, not begun', { complete: 0 }, { p: 0 }, [CANNOT_GET, 0, 0]],
  ['taken', {}, { p: 3, w: 1, f: 7 }, [HAVE_GOT, 10, 7]],
  ['of years below its goal', { type: CULT, type2: XIULIAN, complete: 900 }, {}, [CANNOT_GET, 600, 0]],
  ['of years', { type: CULT, type2: XIULIAN, complete: 500 }, {}, [CAN_GET, 500, 500]],
  ['of a place in the sect, without one', { type2: SECTJOB }, { p: 0 }, [CANNOT_GET, 0, 0]],
  ['of a high place', { type2: SECTJOB }, { p: 3 }, [CAN_GET, 3, 0]],
  ['of a low place', { type2: SECTJOB }, { p: 11 }, [CANNOT_GET, 11, 0]],
])('an achievement %s', (_, columns, record, expected) => {
  // The year is 600 in every case: a goal of 900 shows 600 and stays open, while one of 500 is
  // capped at 500, which also becomes f.
  const { state, p, f } = achievementOf(row(1, columns as Partial<AchievementRow>), { i: 1, ...record }, 600);
  expect([state, p, f]).toEqual(expected);
});

test('the list follows the way on which they are reached', () => {
  vi.spyOn(App.ControllerManager, 'getControllerModel').mockReturnValue(undefined as never);
  const model = new AchievementModel();
  const achs = [1, 2, 3, 4, 5].map((i) => ({ i, p: 0 }));
  model.updateData({ achs, fids: { 1: 30, 4: 20 } });
  // 5 leads by its smaller type2. 3 follows 4, reached at 20, and 2 follows 1, reached at 30, so 3
  // comes before 2. The taken ones end the list by their own times, 20 and 30.
  expect(model.getAchievementList(EXP).map(({ row: { id } }) => id)).toEqual([5, 3, 2, 4, 1]);
  expect(model.getFlyUpLogList().map(({ row: { id } }) => id)).toEqual([4, 1]);
  // 1 stands in both achs and fids, which makes its a false.
  expect([model.achs[1]!.a, model.isHasAwdsCanGet()]).toEqual([false, 0]);

  model.updateData({ achs: [{ i: 2, p: 10 }] });
  // The first call hands out 2 and remembers it, so the second finds nothing new.
  expect([model.isHasAwdsCanGet(), model.takeNews(), model.takeNews()]).toEqual([1, [2], []]);
  // Lists that are null must leave all five records as they are.
  model.updateData({ achs: null, fids: null } as object);
  expect(Object.keys(model.achs)).toHaveLength(5);
  // A load after a lost connection is no news.
  model.updateData({ achs: [{ i: 2, p: 10 }], fids: { 3: 40 } }, { replace: true });
  // The load replaces the records but not the memory of what was announced, so 2 isn't news. 3
  // comes in fids alone, which makes its a true.
  expect([model.takeNews(), model.achs[3]!.a, Object.keys(model.achs)]).toEqual([[], true, ['2', '3']]);
});

test('what an achievement follows may stand in another tab', () => {
  vi.spyOn(App.ControllerManager, 'getControllerModel').mockReturnValue(undefined as never);
  AchievementConfig.initConfig({
    achieve_achieve: { 1: row(1, { last: 3 }), 2: row(2), 3: row(3, { type: CULT }) },
  });
  const model = new AchievementModel();
  model.updateData({ achs: [{ i: 1 }, { i: 2 }], fids: { 3: 20 } });
  // 1 follows 3, reached at 20 in the other tab, while 2 follows nothing and counts as 0. Looking
  // only inside the tab would give both 0, and the ids would put 1 first.
  expect(model.getAchievementList(EXP).map(({ row: { id } }) => id)).toEqual([2, 1]);
});

test('achievements are announced one by one, also after a scene has ended under one', async () => {
  clock.manual();
  const banners = new AchieveUnlock();
  const { children } = LayerManager.UI_Tips;
  for (const id of [1, 2]) banners.playUnLock(id);
  const first = children[0];
  expect(children).toHaveLength(1);
  // 3000 ms is just beyond the 2930 ms of the banner's motion.
  clock.advance(3000);
  // The next banner comes after a promise has settled, so it can't be expected at once.
  await vi.waitFor(() => expect(children).toHaveLength(1));
  expect(children[0]).not.toBe(first);
  // Without its tweens the second banner never reaches its end; only its removal from the layer
  // can let the third one in.
  removeAllTweens();
  LayerManager.UI_Tips.removeChildren();
  banners.playUnLock(3);
  await vi.waitFor(() => expect(children).toHaveLength(1));
  clock.advance(3000);
  expect(children).toHaveLength(0);
});
