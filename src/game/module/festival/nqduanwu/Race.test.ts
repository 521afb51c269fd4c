/*
 * Checks the rules of a race without a view, tick by tick. raceWith supplies a small race on two
 * lanes, each test overrides what it needs, and the expected values follow from counting ticks.
 */
import { expect, test, vi } from 'vitest';
import { NQDuanWuBuffType, NQDuanWuObstacleType, Race, type RaceRules } from './Race';

const { invincible, cheer, reply } = NQDuanWuBuffType;

function raceWith(rules: Partial<RaceRules> = {}) {
  const race = new Race(
    {
      speedList: [[0, 100, 5]],
      maxMileage: 100,
      baseUnit: 2,
      boatLife: 100,
      cutBlood: [0, 30],
      skillData: [5, 0, 5, 40],
      skillTimes: [2, 1, 1, 1],
      coolTime: 20,
      cheerMultiple: 3,
      maxItem: 4,
      ...rules,
    },
    2,
  );
  return { race, run: (ticks: number) => Array.from({ length: ticks }, () => race.tick()) };
}

test('a buff that is used again goes on from its end; the cooldown includes its last tick', () => {
  const { race, run } = raceWith();
  expect(race.use(invincible)).toBe(false);
  run(10);
  expect(race.use(invincible)).toBe(true);
  // Used at tick 10, the prop is still refused at tick 30 and free at 31, with a `coolTime` of 20.
  run(20);
  expect(race.use(invincible)).toBe(false);
  run(1);
  expect(race.use(invincible)).toBe(true);
  // Two uses of 50 ticks each, counted from tick 10, end at 110: tick 109 is still covered, the
  // next is not.
  run(78);
  expect(race.meet(NQDuanWuObstacleType.barrel)).toBe(0);
  run(1);
  expect([race.meet(NQDuanWuObstacleType.barrel), race.use(invincible)]).toEqual([30, false]);
  // The barrel left 70, and 40 more stops at the full 100.
  expect([race.use(reply), race.hp]).toEqual([true, 100]);
});

test('cheering multiplies a zongzi up to the cap', () => {
  const { race, run } = raceWith();
  run(1);
  race.use(cheer);
  // The first gives 3, two of them extra; the second finds room for only 1 of the 4.
  expect([race.collect(), race.collect(), race.collect(), race.extra]).toEqual([3, 1, 0, 2]);
});

test('a stage takes no more than its marks and lanes hold, and no lane twice at a mark', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const marks = raceWith({ speedList: [[0, 100, 5, 3, 5]] }).run(2);
  expect(marks.map((arrivals) => arrivals.map(({ lane }) => lane).sort())).toEqual([
    [0, 1],
    [0, 1],
  ]);
  // Two marks with two lanes hold 4 of the 8 objects asked for, and the first kind is served
  // first.
  expect(
    marks
      .flat()
      .map(({ kind }) => kind)
      .sort(),
  ).toEqual([0, 0, 0, 1]);
  expect(logged).toHaveBeenCalledExactlyOnceWith('最多配置4个道具');
});

test('the speed follows the rows, and the race stops at exactly its end', () => {
  const { race, run } = raceWith({
    speedList: [
      [0, 1, 5],
      [1, 2, 7],
    ],
    maxMileage: 2,
  });
  run(3);
  // Two ticks at speed 5 make 1, the third at 7 adds 0.7. A fourth would reach 2.4 and is cut to
  // 2.
  expect([race.mileage, race.isFinished]).toEqual([1.7, false]);
  run(1);
  expect([race.mileage, race.isFinished]).toEqual([2, true]);
});
