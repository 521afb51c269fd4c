/*
 * Runs useItem, and the rules about counts beside it, against configurations and models that the
 * tests make up. Requests, toasts and jumps go into one list, done, so a single comparison shows
 * what happened, in which order, and that nothing else was recorded. The helper use builds a fresh
 * bag, registers the modules anew and then lets the asynchronous steps run; the list is emptied
 * only before each test, so several uses within one test add up.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { DataIdKind } from '@/common/config/DataIdKind';
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { FishingConfig } from '@/game/module/home/fishing/FishingConfig';
import { usedUp } from './effectiveUses';
import { PackModel } from './PackModel';
import { isUsable, mostUses } from './usable';
import { useItem } from './useItem';

const ITEM = 7;
const { Cultivation, Dragon, Fashion, Fishing, Pack, Sect, SoulOut } = ControllerConst;

/** What was asked of modules and what the player was told or shown, in order. */
let done: unknown[][];

/** Uses three of five items with these columns, which lie in the second grid, while other modules say this. */
async function use(
  row: object,
  models: Record<number, object> = {},
  id: number = ITEM,
): Promise<unknown[][]> {
  // The given columns come last and override the defaults. The two sizes, 5 and 7, leave 2 grids
  // for sale at 1 item each.
  ItemConfig.initConfig({
    item_base: { [id]: { name: 'it', type: DataIdKind.ITEM, ...row } },
    item_cap: { 1: { initnum: 5, cost: `${ITEM}:1` }, 2: { initnum: 7, cost: `${ITEM}:1` } },
  });
  const bag = new PackModel();
  const cell = { tid: id, num: 5, uid: 'u' };
  // Another thing fills the first grid, so the item has place 1 and requests must name grid 2. The
  // bag data of a case is spread last to replace single fields.
  bag.updateData({ clv: 1, cs: [{ tid: 1, num: 1 }, cell], tvos: [{ uuid: 'u', did: 1 }], ...models[Pack] });
  // The real bag must come after the given models, or the raw data under the same key would be
  // registered in its stead.
  const all = { [Cultivation]: {}, [ControllerConst.Space]: { spaceData: [] }, ...models, [Pack]: bag };
  App.ControllerManager.clear();
  for (const [key, model] of Object.entries({ [ControllerConst.Avatar]: { getLv: () => 10 }, ...all })) {
    App.ControllerManager.register(Number(key), { model, hasFunc: () => false } as never);
  }
  useItem({ item: { i: id, c: 5 }, place: 1, uid: 'u', isWarehouse: false }, 3);
  // A request may go out only after promise callbacks or a later tick, so each turn moves both on.
  for (let turn = 0; turn < 10; turn++) {
    await Promise.resolve();
    clock.advance(32);
  }
  return done;
}

beforeEach(() => {
  clock.manual();
  done = [];
  AvatarConfig.initConfig({
    avatar_danexpand: { 3: { limit: 5, addnum: 1 } },
    avatar_special: { [ITEM]: { id: ITEM, limit: 2 } },
    avatar_init: { jiulimit: { value: 4 } },
  });
  // Ranks of rods: ITEM has 2, rod 8 has 3 and rod 9 has 1, so ITEM beats 9 and loses to 8.
  FishingConfig.initConfig({ fishing_init: { specialitem: { value: `${ITEM},2;8,3;9,1` } } });
  vi.spyOn(App.ControllerManager, 'applyFunc').mockImplementation((_owner, ...request: unknown[]) => {
    done.push(request);
    return null;
  });
  // No texts are loaded here, so a text reads as its id in braces, such as {3147}.
  services.toast = (text) => void done.push([String(text)]);
  vi.spyOn(ViewMapUtils, 'jumpToDlg').mockImplementation((id) => void done.push(['jump', id]));
});

// Three are asked for each time, so a smaller number shows a cut. Pills: 5 and 1 more, less 4
// used, leave 2. Wine: 4 less 3 leaves 1. Pieces: 3 uses need 90, and 5 are held. The realm pill
// isn't cut, and its request has the grid before the count: 2, then 3.
test.each<[string, object, Record<number, object>, unknown[]]>([
  ['an item without a module of its own', {}, {}, [ProtoType.ITEM_BACKPACK_USE_REQ, ITEM, 3, 2]],
  ['an item for a higher realm', { useparam: 11 }, {}, ['{3147}']],
  ['an item that leads somewhere', { goto: 'go;12;x' }, {}, ['jump', 12]],
  [
    'more herbs than make a tribulation certain',
    { effecttype: EffectType.FERRY },
    { [Cultivation]: { pillsNeeded: () => 2 } },
    [ProtoType.CULTIVATION_TAKE_HERBS_REQ, ITEM, 2, 2],
  ],
  [
    'more pills than have an effect',
    { effecttype: EffectType.MEDICINE, quality: 3 },
    { [Pack]: { uses: [{ k: ITEM, v: 4 }], eps: [{ k: 3, v: 1 }] } },
    [ProtoType.ITEM_BACKPACK_USE_REQ, ITEM, 2, 2],
  ],
  [
    'more special pills than have an effect',
    { effecttype: EffectType.SPECIALDAN, quality: 3 },
    {},
    [ProtoType.ITEM_BACKPACK_USE_REQ, ITEM, 2, 2],
  ],
  [
    'more wine than has an effect',
    { effecttype: EffectType.WINE },
    { [Pack]: { uses: [{ k: ITEM, v: 3 }] } },
    [ProtoType.ITEM_BACKPACK_USE_REQ, ITEM, 1, 2],
  ],
  [
    'a pill of a realm',
    { effecttype: EffectType.JINGJIE },
    {},
    [ProtoType.CULTIVATION_UPGRADE_ONE_REQ, ITEM, 2, 3],
  ],
  [
    'a better rod',
    { effecttype: EffectType.FISHING },
    { [Fishing]: { fishingData: { rod: 9 } } },
    [ProtoType.FISHING_USE_REQ, ITEM, 2],
  ],
  ['a worse rod', { effecttype: EffectType.FISHING }, { [Fishing]: { fishingData: { rod: 8 } } }, ['{9114}']],
  [
    'several tokens of a sect',
    { effecttype: EffectType.SECTJION },
    { [Sect]: {} },
    [ProtoType.ITEM_BACKPACK_USE_REQ, ITEM, 1, 2],
  ],
  ['a token of a sect, in a sect', { effecttype: EffectType.SECTJION }, { [Sect]: { lid: 4 } }, ['{100}']],
  ['too few pieces', { effecttype: EffectType.PETPIECE, param: '30,8' }, {}, ['{1653}']],
  [
    'clothes that are owned',
    { effecttype: EffectType.FASHION, param: 3 },
    { [Fashion]: { isHave: (piece: number) => piece === 3 } },
    ['jump', 2],
  ],
  [
    'more pouches than grids for sale',
    { effecttype: EffectType.PACKADD },
    {},
    [ProtoType.ITEM_BACKPACK_CAPUP_REQ, 2],
  ],
  ['a pouch for the largest bag', { effecttype: EffectType.PACKADD }, { [Pack]: { clv: 2 } }, ['{3148}']],
  [
    'the map of this chapter',
    { effecttype: EffectType.MAP },
    { [Dragon]: { curDragon: { id: 1 } } },
    [ProtoType.DRAGON_TREUSE_REQ, 'u'],
  ],
  ['the map of another', { effecttype: EffectType.MAP }, { [Dragon]: { curDragon: { id: 2 } } }, ['{9261}']],
])('%s does one thing', async (_case, row, models, expected) => {
  expect(await use(row, models)).toEqual([expected]);
});

// Each id looks at its own flag, so the second is still asked for though the first is learnt.
test('what the player has learnt already is not learnt again', async () => {
  const row = { effecttype: EffectType.SOULOUT };
  await use(row, { [SoulOut]: { isLearn: true, canShrinkTime: false } }, ItemIds.SOULOUT);
  await use(row, { [SoulOut]: { isLearn: true, canShrinkTime: false } }, ItemIds.SOULOUT_QUICK);
  expect(done).toEqual([['{3307}'], [ProtoType.OB_UNLOCK_REQ, ItemIds.SOULOUT_QUICK, 2]]);
});

// The level is 10 and must exceed the second number: 10 gives 1, while 9 gives the whole 9. For
// pieces, 5 / 2 is rounded down to 2, and 1 / 2 would be 0 but is raised to 1.
test.each([
  ['a realm pill at its level', EffectType.JINGJIE, '1,10', 9, 1],
  ['a realm pill above it', EffectType.JINGJIE, '1,9', 9, 9],
  ['pieces for two pets', EffectType.PETPIECE, '2,8', 5, 2],
  ['too few pieces', EffectType.PETPIECE, '2,8', 1, 1],
  ['anything else', EffectType.WINE, '1:2', 5, 5],
])('at once can be used of %s', (_case, effecttype, param, held, most) => {
  expect(mostUses({ effecttype, param } as never, held, 10)).toBe(most);
});

test.each([
  [{ canuse: 0 }, true, false],
  [{ canuse: 0, effecttype: EffectType.PETPIECE }, false, true],
  [{ canuse: 1, effecttype: EffectType.MAP }, false, false],
  [{ canuse: 1, effecttype: EffectType.MAP }, true, true],
])('%j, in the dungeon %s: usable %s', (row, inDungeon, expected) => {
  expect(isUsable(row as never, inDungeon)).toBe(expected);
});

test('a grid of the bag may use up several, and none of what buys others', async () => {
  // Called for the bag that it registers, at its first size; the configuration is then replaced by
  // one with a price of 2 a grid.
  await use({ effecttype: EffectType.PACKADD });
  const pouch = { effecttype: EffectType.PACKADD };
  ItemConfig.initConfig({
    item_base: { [ITEM]: pouch, [ITEM + 1]: pouch },
    item_cap: { 1: { initnum: 5, cost: `${ITEM}:2` }, 2: { initnum: 7 } },
  });
  // Only 2 grids are for sale, so asking for a third uses up nothing more: 1 * 2, 2 * 2 and again
  // 2 * 2.
  expect([1, 2, 3].map((grids) => usedUp(ITEM, grids))).toEqual([2, 4, 4]);
  expect(usedUp(ITEM + 1, 2)).toBe(0);
});
