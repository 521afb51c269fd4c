import { pick, seeded } from '@sandbox/art/random';
import { numbered } from '@sandbox/growth';
import type { Row } from '@sandbox/module';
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

/** What strengthens the player for one run: three boons, then three greater ones. */
const BOONS = [
  ['攻击 +200', 1, '301:200'],
  ['回复气血 2000', 2, 2000],
  ['气血上限 +10%', 3, 0.1],
  ['攻击 +400', 1, '301:400'],
  ['回复气血 4000', 2, 4000],
  ['气血上限 +20%', 3, 0.2],
] as const;

/** The table of those; each game has its own names for attack, health and more of it. */
export function runBuffs(names: readonly [attack: string, health: string, more: string]) {
  return numbered(
    BOONS.map(([test, type, param], index) => {
      const name = names[type - 1]!;
      return {
        id: index + 1,
        icon: `dg_buff_${type}_png`,
        name: index < names.length ? name : `上品${name.split('·')[0]}`,
        ...{ test, type, param },
      };
    }),
  );
}

/** Heals the player, or raises what he can have. */
export function applyBoon(run: { hp: number; thp: number }, id: number): void {
  const [, type, param] = BOONS[id - 1] ?? BOONS[0];
  if (type === 2) run.hp = Math.min(run.thp, run.hp + param);
  if (type !== 3) return;
  run.hp = Math.round(run.hp * (1 + param));
  run.thp = Math.round(run.thp * (1 + param));
}
