import { numbered } from '@sandbox/growth';
import type { Row } from '@sandbox/module';
import type { GridPos } from '@/common/map/GridPos';

/** What the stand-ins of grid maps share. A map is drawn as lines of letters, one a cell. */
export type Plan = readonly string[];

/** The rows of a map table, with the text that the legend gives for each letter. */
export function mapRows(
  plans: readonly Plan[],
  legend: Readonly<Record<string, string>>,
): Record<string, Row> {
  const rows = plans.flatMap((plan, index) =>
    plan.map((line, y) => {
      const cells = [...line].flatMap((letter, x) => (legend[letter] ? [[`x${x + 1}`, legend[letter]]] : []));
      const id = (index + 1) * 100 + y;
      return [id, { id, chapter: index + 1, ...Object.fromEntries(cells) }];
    }),
  );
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

/** The table of what strengthens the player for one run; each game has its own names for attack, health and more of it. */
export function runBuffs(names: readonly [attack: string, health: string, more: string]) {
  const effects = [
    ['攻击 +200', 1, '301:200'],
    ['生命 +2000', 2, 2000],
    ['生命 +10%', 3, 0.1],
  ] as const;
  return numbered(
    effects.map(([test, type, param], index) => ({
      id: type,
      icon: `dg_buff_${type}_png`,
      name: names[index]!,
      test,
      type,
      param,
    })),
  );
}
