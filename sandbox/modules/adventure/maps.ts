import { pick, seeded } from '@sandbox/art/random';
import { byId, range } from '@sandbox/growth';
import { LEVELS_OF_A_REALM, levelOf, powerAt, TOP_LEVEL } from '@sandbox/levelOf';
import type { Player, Row } from '@sandbox/module';
import { strengthAt } from '@sandbox/roleAttributes';
import { AttrId } from '@/common/config/AttrId';
import type { GridPos } from '@/common/map/GridPos';

/** What the stand-ins of grid maps share. A map is drawn as lines of letters, one a cell. */
export type Plan = readonly string[];

/**
 * The map of a chapter, with all that a plan has. The first chapter has it as drawn. Most others are entered from
 * another corner, and on each all but entry, exit and walls lies elsewhere. No two foes touch there, not even at a
 * corner, so that in the open none bars the way.
 */
export function planOf(chapter: number, plan: Plan, foes: string): Plan {
  if (chapter === 1) return plan;
  const random = seeded(`map ${chapter}`);
  const isMirrored = chapter % 4 === 3 || chapter % 4 === 0;
  const bare = (chapter % 2 ? plan : plan.toReversed()).map((line) => {
    const letters = [...line.replace(/[^EX#]/g, '.')];
    return (isMirrored ? letters.toReversed() : letters).join('');
  });
  const rows = bare.map((line) => [...line]);
  const [free, guarded] = [cellsWith(bare, '.'), cellsWith(bare, 'EX')];
  const isFoe = (letter: string) => foes.includes(letter);
  const isApart = ({ x, y }: GridPos) =>
    guarded.every((other) => Math.max(Math.abs(other.x - x), Math.abs(other.y - y)) > 1);
  const things = [...plan.join('').replace(/[EX#.]/g, '')];
  for (const letter of [...things.filter(isFoe), ...things.filter((letter) => !isFoe(letter))]) {
    const cell = pick(random, isFoe(letter) ? free.filter(isApart) : free);
    free.splice(free.indexOf(cell), 1);
    rows[cell.y - 1]![cell.x - 1] = letter;
    if (isFoe(letter)) guarded.push(cell);
  }
  return rows.map((row) => row.join(''));
}

/** The rows of a map table, with the text that the legend of each chapter gives for each letter. */
export function mapRows(
  plans: readonly Plan[],
  legendOf: (chapter: number) => Readonly<Record<string, string>>,
): Record<string, Row> {
  const rows = plans.flatMap((plan, index) => {
    const legend = legendOf(index + 1);
    return plan.map((line, y) => {
      const cells = [...line].flatMap((letter, x) => (legend[letter] ? [[`x${x + 1}`, legend[letter]]] : []));
      const id = (index + 1) * 100 + y;
      return [id, { id, chapter: index + 1, ...Object.fromEntries(cells) }];
    });
  });
  return Object.fromEntries(rows);
}

export function letterOn(plan: Plan, { x, y }: GridPos): string | undefined {
  return plan[y - 1]?.[x - 1];
}

/** The cells with any of these letters. */
export function cellsWith(plan: Plan, letters: string): GridPos[] {
  return plan.flatMap((line, y) =>
    [...line].flatMap((letter, x) => (letters.includes(letter) ? { x: x + 1, y: y + 1 } : [])),
  );
}

/** The cells of a move request; nothing unless each lies beside the one before. */
export function readMoves(moves: unknown, from: GridPos): GridPos[] | undefined {
  const cells = String(moves)
    .split(/[;,]/)
    .map((text) => ({ x: Number(text.split(':')[0]), y: Number(text.split(':')[1]) }));
  const isStep = (cell: GridPos, index: number) => {
    const before = cells[index - 1] ?? from;
    return Math.abs(cell.x - before.x) + Math.abs(cell.y - before.y) === 1;
  };
  return cells.every(isStep) ? cells : undefined;
}

/** What strengthens the player for one run, and by which share: three boons, then three greater ones. */
const BOONS = [
  ['攻击 +', 1, 0.1],
  ['回复气血 ', 2, 0.2],
  ['气血上限 +', 3, 0.1],
  ['攻击 +', 1, 0.2],
  ['回复气血 ', 2, 0.4],
  ['气血上限 +', 3, 0.2],
] as const;
const idOf = (realm: number, place: number) => (realm - 1) * BOONS.length + place;

/** That share of the attack that one has at the end of a realm. */
function attackIn(realm: number, share: number): number {
  const { [AttrId.GONGJI]: attack = 0 } = strengthAt(powerAt(realm * LEVELS_OF_A_REALM));
  return Math.round((attack * share) / 100) * 100;
}

/** The table of those for each realm; each game has its own names for attack, health and more of it. */
export function runBuffs(names: readonly [attack: string, health: string, more: string]) {
  const row = (realm: number, index: number) => {
    const [gain, kind, share] = BOONS[index]!;
    const name = names[kind - 1]!;
    const attack = attackIn(realm, share);
    return {
      id: idOf(realm, index + 1),
      icon: `dg_buff_${kind}_png`,
      name: index < names.length ? name : `上品${name.split('·')[0]}`,
      ...(kind === 1
        ? { test: `${gain}${attack}`, type: 1, param: `${AttrId.GONGJI}:${attack}` }
        : { test: `${gain}${100 * share}%`, type: 3, param: share }),
    };
  };
  const realms = range(1, TOP_LEVEL / LEVELS_OF_A_REALM);
  return byId(realms.flatMap((realm) => BOONS.map((_, index) => row(realm, index))));
}

/** The three boons, or the greater ones, that a player is offered. */
export function boonsFor(player: Player, areGreater: boolean): number[] {
  const realm = Math.ceil(levelOf(player) / LEVELS_OF_A_REALM);
  return [1, 2, 3].map((place) => idOf(realm, areGreater ? place + 3 : place));
}

/** Heals the player, or raises what he can have. */
export function applyBoon(run: { hp: number; thp: number }, id: number): void {
  const [, kind, share] = BOONS[(id - 1) % BOONS.length]!;
  if (kind === 2) run.hp = Math.min(run.thp, Math.round(run.hp + run.thp * share));
  if (kind !== 3) return;
  run.hp = Math.round(run.hp * (1 + share));
  run.thp = Math.round(run.thp * (1 + share));
}
