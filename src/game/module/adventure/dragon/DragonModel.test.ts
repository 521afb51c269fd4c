/*
 * Checks the dungeon's model, tables and food count with plain objects, without a server or a
 * view. Every test gets a new model and a mocked expedition, and fills the tables that it needs
 * itself.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ItemUtils } from '@/common/ItemUtils';
import { SoulOutModel } from '@/game/module/adventure/soulout/SoulOutModel';
import { DragonConfig } from './DragonConfig';
import { DragonModel } from './DragonModel';
import { expedition } from './expedition';
import { Food } from './Food';
import { TreasureConfig } from './TreasureConfig';

vi.mock('./expedition');

let model: DragonModel;
beforeEach(() => {
  model = new DragonModel();
  vi.mocked(expedition).mockReturnValue(undefined);
});

test('lists stay where a body is silent; the run and its fields do not, save for its rewards', () => {
  const take = (body: object, only?: string[]) => model.updateData(body, { only });
  take({ os: [1, 2], pId: 2, dvo: { id: 2, rrs: { '3_5': 1 }, sts: [1] } });
  // This run is silent about sts, which therefore becomes undefined, while the rrs from before
  // still answers for cell 3,5 below. The missing pId clears newOpenId.
  take({ ps: [1], dvo: { p: { x: 1, y: 1 } } });
  // os isn't among the named fields, so its empty list is passed over, and the missing dvo doesn't
  // end the run.
  take({ fgs: [1], os: [] }, ['fgs', 'ob']);
  expect(model).toMatchObject({
    openedDragons: [1, 2],
    newOpenId: undefined,
    curDragon: { id: 2, sts: undefined },
  });
  expect([model.isCanGetItem({ x: 3, y: 5 }), model.isCanGetItem({ x: 5, y: 3 })]).toEqual([true, false]);
  take({ os: [] });
  expect([model.openedDragons, model.curDragon]).toEqual([[], undefined]);
});

test.each([
  [5, 3, 2, 7, '东北', '中'],
  [4, 9, 4, 2, '正南', ''],
  [4, 9, 4, 12, '正北', '中'],
  [1, 6, 3, 6, '正西', '近'],
  [1, 7, 3, 6, '西南', '近'],
])('a treasure on %d:%d lies from %d:%d to the %s', (x, y, ownX, ownY, name1, name2) => {
  const treasure_distance = { 1: { range: '0,2', desc: '近' }, 2: { range: '3,6', desc: '中' } };
  TreasureConfig.initConfig({ treasure_distance });
  // From 2,7 to 5,3 it is 3 east and 4 north. The greater of the two, 4, falls into the range 3 to
  // 6. A distance of 7 fits no row and gives an empty text.
  model.updateCurDragon({ dvo: { id: 1, p: { x: ownX, y: ownY }, tre: { tid: 1, pv: { x, y } } } });
  expect(model.getInfoByPoint()).toEqual({ name1, name2 });
});

test.each([
  [600_000, 0, 6],
  [250_000, 0, 9],
  [250_000, 2, 7],
  [250_000, 4, 9],
])(
  'with %d ms of an expedition left and %d runs that do not count, there are %d challenges',
  (left, pos, count) => {
    const obing = { map: 1, interval: 100_000, nowTotalNum: 6, pos };
    vi.mocked(expedition).mockReturnValue(
      Object.assign(new SoulOutModel(), { useNum: 3, obing, getOutingCd: () => left }),
    );
    DragonConfig.initConfig({ dragon_init: { rewardTime: { value: '0:1|10:0.5' } } });
    model.challengeNum = 2;
    // The base is 2 + 3 = 5. With 250,000 ms left of six runs of 100,000 the fourth is under way,
    // which makes 9. A pos of 2 takes off 2, but a pos of 4 isn't below 4 and takes off nothing.
    expect(model.getChallengeNum()).toBe(count);
    expect(DragonConfig.getDragonRewardState(count).leftTimes).toBe(10 - count + pos);
  },
);

test('the rows of a map follow their ids, and fate is not shown', () => {
  const dragon_map = {
    1: { id: 9, chapter: 1, x2: '4|7|12' },
    2: { id: 3, chapter: 1, x1: '7|12|', x3: '' },
  };
  DragonConfig.initConfig({ dragon_map });
  // Id 3 comes first and is row 1, so id 9 is row 2 although its key is the lower one.
  expect(DragonConfig.getMapDict(1).entries).toEqual([
    [
      { x: 2, y: 2 },
      { posType: 4, iconId: 7, data: '12' },
    ],
  ]);
});

test('twelve of food pay for two steps of five', () => {
  vi.spyOn(ItemUtils, 'getItemCount').mockReturnValue(12);
  const food = new Food(5, () => {});
  let steps = 0;
  for (; food.canPay(); steps++) food.pay();
  expect([steps, food.left]).toEqual([2, 2]);
});
