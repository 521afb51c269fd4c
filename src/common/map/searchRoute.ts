import { type GridPos, isSameCell } from './GridPos';

/** A step to a neighbour, in columns and rows. */
type Step = readonly [across: number, down: number];

/** Left, right, up, down. */
export const STRAIGHT_STEPS: readonly Step[] = [
  [-1, 0],
  [1, 0],
  [0, -1],
  [0, 1],
];

/** Those, then up left, up right, down left, down right. */
export const ALL_STEPS: readonly Step[] = [...STRAIGHT_STEPS, [-1, -1], [1, -1], [-1, 1], [1, 1]];

export interface SearchOptions {
  /** Whether one gets from a cell to this neighbour. It must refuse what lies outside the map. */
  canStep(from: GridPos, to: GridPos): boolean;
  /** The neighbours in the order in which they are tried; the straight ones unless given. */
  steps?: readonly Step[];
  /** What a step costs; 1 unless given. */
  cost?(from: GridPos, to: GridPos): number;
  /** What the rest of the way costs at least; the number of straight steps unless given. */
  estimate?(from: GridPos, target: GridPos): number;
  /** A target that can't be reached gives the way to the last cell that was tried, instead of none. */
  leadsAnyway?: boolean;
}

interface Node {
  cell: GridPos;
  /** The cost of the best way here, and the estimate of the rest. */
  spent: number;
  rest: number;
  parent?: Node;
  isClosed?: boolean;
}

/**
 * The cheapest way to a target, without its start; empty when there is none. Of cells that promise the same, the one
 * that was listed first is tried first, so the same map always gives the same way.
 */
export function searchRoute(start: GridPos, target: GridPos, options: SearchOptions): GridPos[] {
  const { canStep, steps = STRAIGHT_STEPS, cost = () => 1, estimate = straightSteps } = options;
  let last: Node = { cell: start, spent: 0, rest: estimate(start, target) };
  const seen = new Map([[nameOf(start), last]]);
  const open = [last];
  for (let node = open.shift(); node; node = open.shift()) {
    node.isClosed = true;
    last = node;
    if (isSameCell(node.cell, target)) return routeTo(node);
    for (const [across, down] of steps) {
      const cell = { x: node.cell.x + across, y: node.cell.y + down };
      const known = seen.get(nameOf(cell));
      if (known?.isClosed || !canStep(node.cell, cell)) continue;
      const spent = node.spent + cost(node.cell, cell);
      if (!known) {
        const fresh = { cell, spent, rest: estimate(cell, target), parent: node };
        seen.set(nameOf(cell), fresh);
        open.push(fresh);
      } else if (spent < known.spent) Object.assign(known, { spent, parent: node });
    }
    putInOrder(open);
  }
  return options.leadsAnyway ? routeTo(last) : [];
}

/** Not the key of `DragonUtils`: maps that are searched may have a hundred columns and more. */
function nameOf({ x, y }: GridPos): number {
  return y * 0x4000 + x;
}

/** Sorts by promise and keeps equals in their order. A step disturbs only a few, so each is moved up to its place. */
function putInOrder(open: Node[]): void {
  for (let index = 1; index < open.length; index++) {
    const node = open[index]!;
    const promise = node.spent + node.rest;
    let place = index;
    for (; place > 0 && open[place - 1]!.spent + open[place - 1]!.rest > promise; place--)
      open[place] = open[place - 1]!;
    open[place] = node;
  }
}

function straightSteps(from: GridPos, to: GridPos): number {
  return Math.abs(to.x - from.x) + Math.abs(to.y - from.y);
}

function routeTo(end: Node): GridPos[] {
  const route: GridPos[] = [];
  for (let node = end; node.parent; node = node.parent) route.push(node.cell);
  return route.reverse();
}
