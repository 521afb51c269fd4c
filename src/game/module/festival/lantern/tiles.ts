import { below, type Chance } from '@/game/module/festival/shared/game/chance';

/** The rows and the columns of the board. */
export const SIDE = 4;

/** What the tiles read, by level; the last level ends the game. */
export const HiElevenNumberImg = ['', '2', '4', '8', '16', '32', '64', '128', '256', '512', '1024', '2048'];

/** The least length of a swipe, in points. */
export const HiElevenNumberSafe = 30;

export type Direction = 'up' | 'down' | 'left' | 'right';

/** A step of a cell's motion: after so many cells of way it shows the level. A merge flashes. */
export type TileStep = [
  kind: Direction | 'none' | `${'wait' | 'add'}${'H' | 'V'}`,
  distance: number,
  level: number,
  flash?: 1,
];

export interface Tile {
  /** The level, 0 for an empty cell, and the one before the last swipe. */
  id: number;
  was: number;
  aniList: TileStep[];
}

export interface Swipe {
  tiles: Tile[];
  points: number;
  /** The longest way of a tile, in cells; 0 where nothing has moved. */
  longest: number;
  isTop: boolean;
}

const PLACES = Array.from({ length: SIDE }, (_, place) => place);

const resting = (id: number): Tile => ({ id, was: id, aniList: [['none', 0, id]] });

/** Each cell in turn gets a tile by even chance, until there are two. */
export function newBoard(chance: Chance = Math.random): Tile[] {
  let placed = 0;
  return Array.from({ length: SIDE * SIDE }, () => {
    const level = placed < 2 ? below(2, chance) : 0;
    placed += level;
    return resting(level);
  });
}

/** The way that a finger has swiped; none where it is too short or exactly aslant. */
export function directionOf(dx: number, dy: number): Direction | undefined {
  const [across, along] = [Math.abs(dx), Math.abs(dy)];
  if (across === along || Math.max(across, along) <= HiElevenNumberSafe) return undefined;
  if (across > along) return dx > 0 ? 'right' : 'left';
  return dy > 0 ? 'down' : 'up';
}

export function isHorizontal(kind: TileStep[0]): boolean {
  return kind === 'left' || kind === 'right' || kind.endsWith('H');
}

/** Slides and merges all tiles. Where any has moved, a new one comes into an empty cell. */
export function swipe(levels: readonly number[], direction: Direction, chance: Chance = Math.random): Swipe {
  const result: Swipe = { tiles: levels.map(resting), points: 0, longest: 0, isTop: false };
  const axis = isHorizontal(direction) ? 'H' : 'V';
  const fromEdge = direction === 'left' || direction === 'up' ? PLACES : [...PLACES].reverse();
  for (const line of PLACES) {
    const indexes = fromEdge.map((place) => (axis === 'H' ? line * SIDE + place : place * SIDE + line));
    slideLine(
      indexes.map((index) => result.tiles[index]!),
      direction,
      result,
    );
  }
  if (!result.longest || result.isTop) return result;
  const empty = result.tiles.filter(({ id }) => id === 0);
  const fresh = empty[below(empty.length, chance)];
  if (fresh) {
    fresh.id = 1;
    fresh.aniList.push([`add${axis}`, result.longest, 1]);
  }
  return result;
}

/** Whether any swipe would change the board. */
export function checkMove(levels: readonly number[]): boolean {
  return levels.some(
    (level, index) =>
      level === 0 ||
      level === levels[index + SIDE] ||
      (index % SIDE < SIDE - 1 && level === levels[index + 1]),
  );
}

/** The line begins at the edge that the tiles move to. */
function slideLine(line: readonly Tile[], direction: Direction, result: Swipe): void {
  const wait = isHorizontal(direction) ? 'waitH' : 'waitV';
  let free = 0;
  let mergeable: number | undefined;
  for (const [place, tile] of line.entries()) {
    const level = tile.was;
    if (!level) continue;
    const merges: boolean = level === mergeable;
    const goal = merges ? free - 1 : free;
    const distance = place - goal;
    mergeable = merges ? undefined : level;
    free = goal + 1;
    if (!distance) continue;
    const target = line[goal]!;
    tile.id = 0;
    tile.aniList = [[direction, distance, 0]];
    target.id = merges ? level + 1 : level;
    target.aniList.push(merges ? [wait, distance, target.id, 1] : [wait, distance, level]);
    result.longest = Math.max(result.longest, distance);
    if (!merges) continue;
    result.points += 2 ** target.id;
    result.isTop ||= target.id >= HiElevenNumberImg.length - 1;
  }
}
