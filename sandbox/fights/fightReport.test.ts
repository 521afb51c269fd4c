/*
 * Plays made-up battles through makeUpFight on the real content and checks the reports and troops
 * that come back: figures, blood, length, winner, places and the order of skills. The content is
 * read once and shared, and a fight with a seed comes out the same each time, so loops over seeds
 * try many courses without leaving anything to chance. To judge blows, tests go down from waves
 * (ws) through rounds (rs), orders (os) and attacks (ats) to single hits (ds). The empty defaults
 * on that way are needed because about half of the reports come without their empty lists.
 */
import { expect, test } from 'vitest';
import { FightObjSide } from '@/common/fight/FightReport';
import { ReportReader } from '@/game/module/battle/fight/ReportReader';
import { readContent } from '../content';
import { figureOf } from '../modules/battle/fighters';
import { PEOPLE, person } from '../people';
import { makeUpFight } from './fightReport';

const { tables, pictures } = await readContent();

test('an opponent fights in the robe and the hair that lists and maps show of him, and never as the player’s twin', () => {
  const { maleModel, femaleModel } = tables.fight_init!;
  const worn = Array.from({ length: PEOPLE }, (_, index) => {
    const foe = person(index);
    const { report } = makeUpFight(tables, { aid: 1, n: '云中客', ge: 1 }, { foe, seed: index });
    // The foe doesn't stand alone on his side, so he is picked out by his name.
    const { id } = report.pas![0]!.us.find(({ n }) => n === foe.n)!;
    const { model } = tables.npc_base![id]!;
    expect([maleModel?.value, femaleModel?.value]).not.toContain(String(model));
    const { wears } = pictures[String(tables.skin_skin![Number(model)]!.picture)] as { wears: string[] };
    // A part whose name ends in _fs and digits is hair of his own, which may show only if he has
    // hi set to 1.
    expect(wears.some((part) => /_fs\d+$/.test(part))).toBe(foe.hi === 1);
    return [`${wears[0]}_png`, tables.fashion_clothing![foe.cw!]!.cloth];
  });
  expect(worn.map(([shown]) => shown)).toEqual(worn.map(([, listed]) => listed));
});

// The second case leaves a single point of damage for all blows together. In the last, no blood is
// left, so makeUpFight sets no limit of three rounds and the boss has to fall.
test.each([
  [5000, 4000],
  [5000, 4999],
  [300, 0],
])('a boss loses from %i to %i what its page says, and so do the blows together', (before, after) => {
  // Even seeds give level 0, which counts as no level and so as no lead; odd ones give 150.
  for (let seed = 0; seed < 20; seed++) {
    const blood = [9000, before, after] as const;
    const { troops, report } = makeUpFight(
      tables,
      { aid: 1, n: '云中客', ge: 1, l: 150 * (seed % 2) },
      { foe: { group: 1001 }, blood, seed },
    );
    const { unit, hp } = [...troops[1].soldiers.values()][0]!;
    expect(unit.hp).toBe(before);
    expect(hp).toBe(after);
    const orders = (report.ws ?? []).flatMap(({ rs = [] }) => rs.flatMap(({ os = [] }) => os));
    const blows = orders.flatMap(({ ats = [] }) => ats.flatMap(({ ds = [] }) => ds));
    // Both sides number their places alike, so a place names a soldier only together with his
    // side.
    const taken = blows.filter(({ s, p }) => s === FightObjSide.DEF && p === unit.p);
    expect(taken.reduce((sum, { d = 0 }) => sum + d, 0)).toBe(before - after);
  }
});

test.each([
  ['a pack far below the hero falls at once', 2012, 150, 1, 1],
  ['who is as strong holds out', 1012, 24, 2, 9],
])('%s', (_case, group, l, least, most) => {
  for (let seed = 0; seed < 20; seed++) {
    const { report } = makeUpFight(
      tables,
      { aid: 1, n: '云中客', ge: 1, l },
      { foe: { group }, size: 1, seed },
    );
    // Without a wave this is undefined, which the comparisons below reject, so a missing fight
    // can't pass.
    const rounds = report.ws?.[0]?.rs?.length;
    expect(rounds).toBeGreaterThanOrEqual(least);
    expect(rounds).toBeLessThanOrEqual(most);
  }
});

test.each([1220, 180_000])('who has a combat power of %i meets blood to match it', (sc) => {
  const hero = { aid: 1, n: '云中客', ge: 1, sc };
  for (const foe of [person(1), { group: 1001 }]) {
    const { thp = 0 } = makeUpFight(tables, hero, { foe, seed: 1 }).report.pas![0]!.us[0]!;
    // For a power of 1220, blood has to lie between 610 and 2440.
    expect(thp / sc).toBeGreaterThan(0.5);
    expect(thp / sc).toBeLessThan(2);
  }
});

test('an equal is beaten in a few rounds, and fights begin in different ways', () => {
  // A lead of one level is below CLOSE, so the fight is planned for three or four rounds.
  const hero = { aid: 1, n: '云中客', ge: 1, l: 135, arts: [6102, 6103] };
  const fights = Array.from({ length: 20 }, (_, seed) => {
    const { report } = makeUpFight(tables, hero, { foe: { ...person(1), l: 134 }, size: 4, seed });
    return report.ws![0]!.rs!;
  });
  const lengths = fights.map(({ length }) => length);
  expect(Math.min(...lengths)).toBeGreaterThan(1);
  // At least 15 of the 20 fights have to last from three to six rounds; a few may stray.
  expect(lengths.filter((length) => length >= 3 && length <= 6).length).toBeGreaterThan(14);
  expect(new Set(fights.map(([first]) => first?.os?.[0]?.ask)).size).toBeGreaterThan(4);
});

test.each([
  ['a person', person(1)],
  ['a pack', { group: 1012 }],
])('against %s one side is beaten before long, and it is the one that is said to lose', (_, foe) => {
  for (let seed = 0; seed < 200; seed++) {
    // Eight seeds in a row cover all combinations: seed 5 is won, not defended and lavish. Sizes
    // repeat after seven, so each of them meets each combination within 56 seeds.
    const [won, defends, lavish] = [seed % 2 > 0, seed % 4 > 1, seed % 8 > 3];
    const wish = { foe, size: 1 + (seed % 7), seed, won, defends, lavish };
    const { report, troops } = makeUpFight(tables, { aid: 1, n: '云中客', ge: 1, l: 24 }, wish);
    expect(troops.map(({ isBeaten }) => isBeaten)).toEqual([!won, won]);
    // v tells whether the attacker won: a player who defends and wins gives 0.
    expect(report.v === 1).toBe(won !== defends);
    expect(report.ws![0]!.rs!.length).toBeLessThan(16);
  }
});

test('no single blow brings down an opponent who stands alone', () => {
  for (let seed = 0; seed < 20; seed++) {
    const wish = { foe: person(seed), size: 1, seed };
    const { ws = [], pas = [] } = makeUpFight(tables, { aid: 1, n: '云中客', ge: 1 }, wish).report;
    // Only the orders of side 1 count, which is the hero's, as he attacks here.
    const orders = ws.flatMap(({ rs = [] }) => rs.flatMap(({ os = [] }) => os)).filter(({ as }) => as === 1);
    const blows = orders.flatMap(({ ats = [] }) => ats.flatMap(({ ds = [] }) => ds.map(({ d = 0 }) => d)));
    expect(Math.max(...blows)).toBeLessThan(0.7 * pas[0]!.us[0]!.thp!);
  }
});

test.each([
  ['the hair of his face with plain clothes', { ge: 2, cw: 2, ics: [2102, 2403] }, 'yf_f_1,tz_f_fs2'],
  ['the hair that other clothes bring', { ge: 2, cw: 6, ics: [2102] }, 'yf_f_3'],
  ['his own hair with them if he wants it so', { ge: 2, cw: 6, ics: [2102], hi: 1 }, 'yf_f_3,tz_f_fs2'],
])('a player fights in what he wears: %s', (_, look, worn) => {
  const model = Number(tables.npc_base?.[figureOf(look)]?.model);
  // The lists have to match in full. The second case names no hair, so it fails if the hair of
  // 2102 still shows under clothes that bring their own.
  expect(pictures[String(tables.skin_skin?.[model]?.picture)]).toMatchObject({ wears: worn.split(',') });
});

test('who is attacked fights in what he wears too, and still sees the fight from his own side', () => {
  const figure = figureOf({ ge: 1, cw: 1 });
  const hero = { aid: 1, n: '云中客', ge: 1, figure };
  const { report } = makeUpFight(tables, hero, { foe: person(1), defends: true });
  expect(report.pas![0]!.us.map(({ id }) => id)).toContain(figure);
  // His figure hides his own id, so the reader can find his side only by the further army that
  // makeUpFight adds for a defender.
  expect(new ReportReader(report, hero.aid).mySite).toBe(FightObjSide.DEF);
});

test('four of a side stand apart: nobody is right beside, before or behind another', () => {
  const { report } = makeUpFight(tables, { aid: 1, n: '云中客', ge: 1 }, { foe: person(1), size: 4 });
  for (const { us } of [...report.aas!, ...report.pas!]) {
    // Places count from 1, four to a column: 6 is column 2, row 1, and lies two steps from 3 but
    // one from 5.
    const places = us.map(({ p = 0 }) => ({ column: Math.ceil(p / 4), row: (p - 1) % 4 }));
    const apart = places.flatMap((one, index) =>
      places.slice(index + 1).map((other) => {
        return Math.abs(one.column - other.column) + Math.abs(one.row - other.row);
      }),
    );
    // Four places make six pairs.
    expect(apart).toHaveLength(6);
    expect(Math.min(...apart)).toBe(2);
  }
});

test('a player uses the skills that he has set, a round each, and then begins anew', () => {
  const arts = [6103, 6102];
  const hero = { aid: 1, n: '云中客', ge: 1, arts };
  // Three rounds are one more than there are skills, so the list has to start over, and the boss
  // has blood enough to outlive them.
  const wish = { foe: { group: 1001 }, blood: [9000, 9000, 5000], rounds: 3, seed: 1 } as const;
  const [{ rs = [] } = {}] = makeUpFight(tables, hero, wish).report.ws ?? [];
  const used = rs.map(({ os = [] }) => os.find(({ as, ap }) => as === 1 && ap === 2)?.ask);
  expect(used).toEqual([6103, 6102, 6103]);
});
