/*
 * Checks how requests move quests on, and plays the main quest through as a beginner would. The
 * first tests call `maintask` and `advance` directly with small records; the later ones send
 * requests to a `World` through `ask`, which gives back the state of the answer. State read with
 * `stateOf` is live: the tests write levels and records into it, and the world's answers change it
 * in turn. `steps` and `deedsOf` supply the requests and bodies with which each task is done.
 */
import { expect, test, vi } from 'vitest';
import { HouseVoIds, WorkerOpt } from '@/game/module/estate/cave/CaveConst';
import { AlchemyVoOpt, LianDanQi } from '@/game/module/estate/product/ProductConst';
import { SectJobType } from '@/game/module/estate/sect/SectConst';
import { Accounts } from './account/Accounts';
import { bagOf } from './Bag';
import { readContent } from './content';
import { World } from './game/World';
import { range } from './growth';
import { itemIds } from './itemIds';
import type { Body, Player } from './module';
import { cellsOf } from './modules/growth/fabao/treasures';
import { lingBaoItem } from './modules/growth/lingbao/soulTreasures';
import maintask, { quests } from './modules/home/maintask';
import { advance, newProgress, type Progress } from './quests';

const DAY = 86_400_000;
const [PILL, HERB, BOOK] = [1001, 1101, 1401];

test('what is done before its chapter opens is done when it does', () => {
  const role = { l: 1 };
  const player = { stateOf: () => role } as unknown as Player;
  const state = maintask.state!(player);
  // Both calls share `state`, so a purchase counted at level 1 is still there when the level is
  // raised.
  const after = (request: string) => maintask.sees!(request, {}, state, player);
  expect(after('STORE_BUY_REQ')).toBeUndefined();
  role.l = 5;
  // Quest 305 arrives already reached, with its reward still to take. `arrayContaining` lets other
  // quests of the chapter stand beside it.
  const update = expect.arrayContaining([{ id: 305, p: 1, f: 1, g: 0 }]);
  expect(after('AVATAR_LOAD_REQ')).toEqual({ MISSION_PUSH: { c: 3, update } });
});

test('of all that is used from the bag, quests to take pills count pills', () => {
  const [scroll, wine, realmPill] = [1411, 1502, 1006];
  const deeds: [request: string, body: Body][] = [
    ['ITEM_BACKPACK_USE_REQ', { useId: PILL, useNum: 1 }],
    ['ITEM_BACKPACK_USE_REQ', { useId: wine, useNum: 1 }],
    ['PRODUCT_ALCOPEN_REQ', { itemId: scroll }],
    ['CULTIVATION_UPGRADE_ONE_REQ', { itemId: realmPill }],
  ];
  // Every deed gets a fresh record, so the length is 1 if it moved the quest and 0 if not. Wine
  // comes by the right request but its name is no pill's; the scroll comes by a request that
  // counts as nothing else; the realm's pill is counted through `alike`.
  const count = ([request, body]: (typeof deeds)[number]) =>
    advance({ 1: { count: 3, by: 'ITEM_BACKPACK_USE_REQ' } }, [newProgress(1)], request, body).length;
  expect(deeds.map(count)).toEqual([1, 0, 0, 1]);
});

test('fish that are had without fishing count as caught', () => {
  const record = newProgress(1);
  const quest = { 1: { count: 20, by: 'FISHING_PULL_REQ' } } as const;
  advance(quest, [record], 'FISHING_PULL_REQ', { suc: 1 });
  advance(quest, [record], 'FISHING_SWEAP_REQ', { map: 1 });
  // One pull with a catch counts 1 and one sweep counts 3, which makes 4 of the 20 wanted.
  expect(record.p).toBe(4);
});

/** What takes other steps first. */
const steps: Record<string, [request: string, body: Body][]> = {
  FABAO_ACT_REQ: cellsOf(1).map((pos) => ['FABAO_PARTACTIVE_REQ', { fid: 1, pos }]),
  GOD_ACT_REQ: range(1, 6).map(() => ['GOD_ACT_PIECE_REQ', { gid: 1 }]),
  // The task that he has begun pays for it.
  SECTS_UPPOS_REQ: [['SECTS_TASKCALC_REQ', {}]],
  ROOT_UPGRADE_REQ: range(1, 8).map(() => ['ROOT_MANA_REQ', {}]),
};

/** The pills that he takes, of which any will do. */
const PILLS = range(1001, 1005);

type Levels = Partial<Record<number, number>>;
/**
 * A missing level counts as 0, and sorting keeps the order of equals. With levels 1 for id 1 and
 * none for id 2 the answer is 2, so repeated upgrades go round all ids instead of pushing one up
 * alone.
 */
const lowest = (ids: number[], levels: Levels) =>
  ids.toSorted((one, other) => (levels[one] ?? 0) - (levels[other] ?? 0))[0];

/** How a beginner does what tasks count, with the things that he has. */
function deedsOf(player: Player): Record<string, Body> {
  const { grids } = bagOf(player);
  const { fvs } = player.stateOf<{ fvs: { fpvs: { pos: number; lv: number }[] }[] }>('fabao');
  // Sorting a copy leaves the parts in the player's state in their order.
  const [leastPart] = fvs[0]!.fpvs.toSorted((one, other) => one.lv - other.lv);
  const pill = PILLS.find((id) => bagOf(player).count(id));
  const { stars } = player.stateOf<{ normal: { stars: number[] } }>('exorcism').normal;
  // This is the player's own list and no copy, so a push below changes his progress. With three
  // floors passed, 4 is added and the next fight asks for floor 5.
  const { pass: floors } = player.stateOf<{ pass: number[] }>('tower');
  // He has solved the puzzle that each fourth floor is.
  if (floors.length % 4 === 3) floors.push(floors.length + 1);
  // Places are counted from 1 in requests, so the first grid gives `ci` 1. An item that he lacks
  // gives `ci` 0 and no `num`.
  const stack = (item: number) => {
    const place = grids.findIndex(({ tid }) => tid === item);
    return { num: grids[place]?.num, ci: place + 1 };
  };
  // All bodies are built anew on each call, because pills, places and next stages shift with every
  // deed. A request without an entry here is sent with an empty body, the default of `ask`.
  return {
    ITEM_BACKPACK_USE_REQ: { useId: pill, useNum: 1, ci: stack(Number(pill)).ci },
    STORY_SELECT_REQ: { index: 0 },
    METHOD_UNLOCK_REQ: { itemid: BOOK, cid: stack(BOOK).ci },
    TURNJOB_TURN_REQ: { job: 1 },
    EQUIP_PUTON_REQ: { uid: grids.find(({ uid }) => uid)?.uid },
    FISHING_ENTER_REQ: { map: 1 },
    STORE_BUY_REQ: { type: 1, gid: 10_100, num: 1 },
    ITEM_BACKPACKSELL_REQ: { itemId: HERB, ...stack(HERB) },
    ACT_AVALV_AWARD_REQ: { tag: 5 },
    RESOURCE_OPTHIRE_REQ: { rid: HouseVoIds.food, state: WorkerOpt.ADD },
    PRODUCT_ALCPRO_REQ: { id: 1, num: 1, sto: 1 },
    EQUIP_STRENGTH_REQ: { cid: 1 },
    FABAO_ACT_REQ: { fid: 1 },
    FABAO_PART_REQ: { fid: 1, pos: leastPart?.pos },
    WEAPON_ACT_REQ: { tid: 7 },
    WEAPON_LV_REQ: { tid: 7, type: 1 },
    SOULTREASURE_ACTIVE_REQ: { tid: lingBaoItem(1) },
    GOD_ACT_REQ: { gid: 1 },
    GOD_LV_UP_REQ: { gid: 1, iid: itemIds('growth', 'God')(1), type: 1 },
    ACUPOINT_UP_REQ: { id: lowest(range(1, 9), player.stateOf<Levels>('acupoint')) },
    SOUL_UP_REQ: { pos: 1 },
    PET_ACTPET_REQ: { tid: 5 },
    PET_BDYITEM_REQ: { tid: 5, id: itemIds('growth', 'Pet')(1), num: 1 },
    SECTS_JOIN_REQ: { lv: 1 },
    SECTS_TASKSTART_REQ: { id: 1 },
    METHOD_UP_MOVE_REQ: { mid: 1 },
    EXORCISM_FIGHT_REQ: { id: stars.length + 1 },
    TOWER_START_FIGHT_REQ: { cid: floors.length + 1 },
    DRAGON_FIGHT_REQ: { cid: 1 },
    SWORD_ACTIVE_REQ: { tid: 1 },
    SWORD_LEVELUP_REQ: { tid: 1 },
    CHILD_ADVANCE_REQ: { type: 1 },
    SECTS_UPPOS_REQ: { pos: SectJobType.PUPIL3 },
    ROOT_UPGRADE_REQ: { id: lowest(range(1, 5), player.stateOf<{ rl: Levels }>('spiritroot').rl) },
    FIGHT_ARRAY_REARRANGE_REQ: {
      type: 1,
      array: { method: { moves: { 1: 2, 2: 3, 3: 4 }, mifa: { 1: 1 } }, unchange: range(2, 8) },
    },
    PRODUCT_BUILD_REQ: { id: 2 },
    PRODUCT_FRGPRO_REQ: { id: 1, num: 1, sto: 4 },
    PRODUCT_BOOKREAD_REQ: { id: 1 },
    PRODUCT_WINE_REQ: { id: 1 },
  };
}

/**
 * Each call makes a world and an account of its own, so what one test does to its player does not
 * reach the next.
 */
async function beginner() {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(new Accounts().signIn('beginner'), 1);
  // An answer without a state, or no answer at all, counts as 200, that is, as success.
  const ask = (request: string, body: Body = {}) => world.answer(request, body, player)?.state ?? 200;
  ask('AVATAR_CREATEROLE_REQ', { name: '初来道人', gender: 1, birth: 1, icon: '1101,' });
  return { world, tables, player, ask };
}

test('the first pet and the first magic treasure go into fights at once', async () => {
  const { world, player, ask } = await beginner();
  ask('PET_ACTPET_REQ', { tid: 5 });
  // The parts of the treasure have to be activated before the treasure itself.
  for (const [request, body] of steps.FABAO_ACT_REQ!) ask(request, body);
  ask('FABAO_ACT_REQ', { fid: 1 });
  expect(world.answer('FIGHT_ARRAY_LOAD_REQ', {}, player)?.body).toMatchObject({
    arys: { 1: { pet: { fightPos: { 1: 5 } }, fabao: { fights: { 1: 1 } } } },
  });
});

test('the everyday line-up and the pages of its systems put the same to use', async () => {
  const { world, player, ask } = await beginner();
  // Only place 3 is set here; methods 2 and 3 stand in the first two places already.
  ask('METHOD_ARR_REQ', { p: 3, mid: 5 });
  expect(world.answer('FIGHT_ARRAY_LOAD_REQ', {}, player)?.body).toMatchObject({
    arys: { 1: { method: { moves: { 1: 2, 2: 3, 3: 5 } } } },
  });
  // Now the other way round: the line-up is written, and the page of the methods must show it.
  const array = { method: { moves: { 1: 4 }, mifa: {} }, unchange: range(2, 8) };
  ask('FIGHT_ARRAY_REARRANGE_REQ', { type: 1, array });
  expect(world.answer('METHOD_LOAD_REQ', {}, player)?.body).toMatchObject({ mArr: { 1: 4 }, smfs: {} });
});

test('a beginner can do each task when its chapter opens, with what he has been given by then', async () => {
  const { world, tables, player, ask } = await beginner();
  let now = Date.now();
  // The clock stands still at `now` and moves only when the loop below adds a day.
  vi.spyOn(Date, 'now').mockImplementation(() => now);

  const role = player.stateOf<{ l: number }>('avatar');
  // The order of the records matters: rewards claimed for earlier tasks are part of what he has
  // for later ones.
  for (const record of player.stateOf<{ records: Progress[] }>('maintask').records) {
    const { by, chapter, count } = quests[record.id]!;
    // He gets just the level at which the chapter opens, the lowest at which the task has to be
    // possible.
    role.l = Number(tables.daily_main![chapter]!.unlock);
    // The system is found by the first word of the request: `FABAO_ACT_REQ` leads to `fabao_init`.
    // Without such a table or an `openLv` in it, level 1 is assumed.
    const settings = tables[`${by.split('_')[0]!.toLowerCase()}_init`];
    const opensAt = Number.parseInt(String(settings?.openLv?.value ?? 1), 10);
    for (const [request, body] of steps[by] ?? []) ask(request, body);
    // A refused try uses up a turn as well. A count of 3 allows six tries, so three may fail, and
    // a task that can't be done ends the loop instead of running for ever.
    for (let tries = 2 * count; !record.f && tries > 0; tries--) {
      if (ask(by, deedsOf(player)[by]) === 200) continue;
      // What he has done often enough today he goes on with tomorrow.
      now += DAY;
      // These go out once the clock has moved on by a day. Their states are ignored, so a refusal
      // doesn't stop the test.
      ask('PRODUCT_ALCPRU_REQ', { type: LianDanQi.liandan });
      ask('PRODUCT_ALCPROOPT_REQ', { opt: AlchemyVoOpt.GET });
      // Moving the clock alone doesn't begin a day for the player: the functions that do so are
      // called here.
      for (const begin of world.newDay()) begin(player);
    }
    const claimed = ask('MISSION_CLAIM_REWARD_REQ', { id: record.id });
    // Id and request stand on both sides only so that a failure names the task. The third value
    // checks that the system opens no later than the chapter that asks for it.
    expect([record.id, by, opensAt <= role.l, claimed]).toEqual([record.id, by, true, 200]);
  }
});

test('the last reward of the main quest brings a word of farewell, whichever it is', async () => {
  const { world, tables, player } = await beginner();
  const chapters = Object.keys(tables.daily_main!).map(Number);
  const state = player.stateOf<{ records: Progress[]; claimed: number[] }>('maintask');
  const [task] = state.records;
  const isTold = (request: string, id: number) =>
    'TALK_MSG_PUSH' in (world.answer(request, { id }, player)?.pushes ?? {});
  const claimTask = () => isTold('MISSION_CLAIM_REWARD_REQ', task!.id);
  const claimChapter = () => isTold('MISSION_CHAPTER_REWARD_REQ', 1);
  // Both orders are tried, since either claim may turn out to be the last.
  for (const [first, last] of [
    [claimTask, claimChapter],
    [claimChapter, claimTask],
  ] as const) {
    // Everything is reached and taken except the reward of `task`. This has to be set again in
    // each round, as the round before has claimed it.
    for (const record of state.records) Object.assign(record, { f: 1, g: Number(record !== task) });
    // All chapters but the first count as claimed, which leaves the one that `claimChapter` asks
    // for.
    state.claimed = chapters.slice(1);
    // The calls run from left to right, so the word must come with the second claim and not with
    // the first.
    expect([first(), last()]).toEqual([false, true]);
  }
});
