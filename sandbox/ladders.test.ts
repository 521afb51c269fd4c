/*
 * Holds the content's numbers to what a climbing player can bear. The modules and tables are read
 * before the tests are set up, because the ladders are worked out from them while the file loads.
 * The first two tests look at numbers alone; the others each put players into a World of their own
 * and send it requests, so that progress in one doesn't reach the next.
 */
import { expect, test } from 'vitest';
import { ItemIds } from '@/common/config/ItemIds';
import { GameType } from '@/game/module/adventure/tower/TeavenlyTowerConst';
import { Accounts } from './account/Accounts';
import { bagOf } from './Bag';
import { readContent } from './content';
import { World } from './game/World';
import { range } from './growth';
import type { Row } from './module';
import { bossLevel } from './modules/adventure/deitytravel';
import { hardLevel } from './modules/adventure/exorcism';
import { PURSE } from './modules/player/pack';

const { modules, tables } = await readContent();
/**
 * Keys that are whole numbers come out in ascending order, which makes neighbouring rows the steps
 * of a ladder; a missing table gives no rows.
 */
const rowsOf = (table: string): Row[] => Object.values(tables[table] ?? {});

/** The level of the strongest of a group. */
function levelOf(group: unknown): number {
  // Throws for a group that npc_group lacks, so `strongestOf` filters its groups before it comes
  // here.
  const members = Object.values(tables.npc_group![Number(group)]!);
  return Math.max(...members.map((id) => Number(tables.npc_monster![Number(id)]!.level)));
}

const keepersOf = (tower: number) =>
  [...rowsOf('tower_chapter'), ...rowsOf('tower_dzchapter')]
    .filter(({ dragontype, type }) => dragontype === tower && type === GameType.FIGHT)
    .map(({ mons }) => levelOf(mons));

/** The monsters of a chapter stand in the cells of its map. */
const strongestOf = (chapter: unknown) => {
  const cells = rowsOf('dragon_map').filter((row) => row.chapter === chapter);
  // A cell without a `|` gives undefined here, which finds no group and drops out below.
  const groups = cells.flatMap((row) =>
    Object.entries(row).flatMap(([key, cell]) => (key.startsWith('x') ? String(cell).split('|')[1]! : [])),
  );
  return Math.max(...groups.filter((group) => tables.npc_group![group]).map(levelOf));
};

const ladders: [name: string, levels: number[], most: number][] = [
  ['the stages of the idle adventure', range(1, rowsOf('outboard_adventure').length).map(bossLevel), 2],
  ['the hard stages of the exorcism', range(1, rowsOf('exorcism_hardmode').length).map(hardLevel), 3],
  ...range(1, 5).map((tower) => [`tower ${tower}`, keepersOf(tower), 3] as [string, number[], number]),
  ['the chapters of the dungeon', rowsOf('dragon_chapter').map(({ id }) => strongestOf(id)), 12],
  ['the bosses in the wild', rowsOf('boss_field').map(({ lv }) => Number(lv)), 22],
];

test.each(ladders)('no step is too high for who has climbed up to it: %s', (_name, levels, most) => {
  // Levels 10, 12, 12 give the steps 2 and 0.
  const steps = levels.slice(1).map((level, index) => level - levels[index]!);
  // An empty ladder would pass both checks below: Math.min of nothing is Infinity, Math.max is
  // -Infinity.
  expect(levels.length).toBeGreaterThan(6);
  expect(Math.min(...steps)).toBeGreaterThanOrEqual(0);
  expect(Math.max(...steps)).toBeLessThanOrEqual(most);
});

test('who rises meets a few new things at a time', () => {
  const opening = new Map<number, string[]>();
  for (const [table, settings] of Object.entries(tables)) {
    if (!table.endsWith('_init') || Number(settings.imm?.value)) continue;
    for (const [key, { value }] of Object.entries(settings)) {
      // A value that doesn't start with a number becomes NaN, which is not above 1 and so is
      // passed over.
      const level = Number.parseInt(String(value), 10);
      if (/openLv$/i.test(key) && level > 1)
        opening.set(level, [...(opening.get(level) ?? []), `${table}.${key}`]);
    }
  }
  expect(opening.size).toBeGreaterThan(20);
  // Compares the crowded levels themselves with an empty list, so that a failure names their
  // settings.
  expect([...opening].filter(([, features]) => features.length > 3)).toEqual([]);
});

test('what is paid for a day grows with the realm', () => {
  const [world, accounts] = [new World(modules, tables), new Accounts()];
  const stonesOf = (account: string) => {
    const player = world.player(accounts.signIn(account), 1);
    const bag = bagOf(player).give([{ k: PURSE, v: 1 }]);
    // `ci` counts from 1. The stones are counted with the purse already in the bag, so the
    // difference is what opening it brings.
    const [ci, before] = [bag.grids.findIndex(({ tid }) => tid === PURSE) + 1, bag.count(ItemIds.stone)];
    world.answer('ITEM_BACKPACK_USE_REQ', { useId: PURSE, useNum: 1, ci }, player);
    return bag.count(ItemIds.stone) - before;
  };
  expect(stonesOf('beginner')).toBeGreaterThan(0);
  expect(stonesOf('laozu')).toBeGreaterThan(50 * stonesOf('beginner'));
});

test('nobody surpasses more than all others, however high he has climbed', () => {
  const world = new World(modules, tables);
  const player = world.player(new Accounts().signIn('laozu'), 1);
  player.stateOf<{ pass: number[] }>('tower').pass = range(1, 62);
  expect(world.answer('TOWER_START_FIGHT_REQ', { cid: 63 }, player)).toMatchObject({ body: { p: 98 } });
});

test.each(['yunke', 'laozu'])('%s has come as far in the exorcism as his strength leads', (name) => {
  const world = new World(modules, tables);
  const player = world.player(new Accounts().signIn(name), 1);
  const { normal, hard } = player.stateOf<Record<'normal' | 'hard', { stars: number[] }>>('exorcism');
  const passed = hard.stars.length;
  expect([normal.stars.length, passed > 12]).toEqual([48, true]);
  // With 13 hard stages passed this asks for stage 14; a reply without a body fails the match
  // below.
  const fights = world.answer('EXORCISM_HARD_FIGHT_REQ', { id: passed + 1 }, player);
  expect(fights?.body).toMatchObject({ hmid: passed + 1 });
});
