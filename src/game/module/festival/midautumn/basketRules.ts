import type { Point } from '@/framework/helpers/MathUtils';
import { distanceBetween } from '@/framework/helpers/MathUtils';
import { type Chance, takeAny } from '@/game/module/festival/shared/game/chance';
import type { MoonRow } from './MidAutumnConfig';

export interface Moon extends Point {
  readonly data: MoonRow;
}

/** The moons of a game, from the highest to the lowest. */
export function placeMoons(
  kinds: readonly (readonly [key: string, kind: MoonRow])[],
  chance?: Chance,
): Moon[] {
  const moons: Moon[] = [];
  for (const [key, kind] of kinds) {
    const places = kind.coordinate.split(';').filter(Boolean);
    for (let placed = 0; placed < Number(kind.generate); placed++) {
      const place = takeAny(places, chance);
      if (place === undefined) {
        console.error('月满中秋游戏配置的坐标数量不足', key);
        break;
      }
      const [x = 0, y = 0] = place.split(',').map(Number);
      moons.push({ x, y, data: kind });
    }
  }
  return moons.sort((one, other) => one.y - other.y);
}

/** The nearest of the moons that a basket of this radius touches. */
export function caughtMoon<Lying extends Moon>(
  moons: readonly Lying[],
  basket: Point,
  radius: number,
): Lying | undefined {
  return moons
    .filter((moon) => distanceBetween(moon, basket) <= radius + Number(moon.data.radius))
    .sort((one, other) => distanceBetween(one, basket) - distanceBetween(other, basket))[0];
}

/** What has been caught in a game. */
export class Haul {
  points = 0;
  /** How many moons of each kind. */
  readonly moonMap: Record<string, number> = {};

  constructor(private readonly most: number) {}

  get isFull(): boolean {
    return this.points >= this.most;
  }

  /** Counts a moon, and returns the points that it has really brought. */
  add({ id, integral }: MoonRow): number {
    const before = this.points;
    this.points = Math.min(before + Number(integral), this.most);
    this.moonMap[id] = (this.moonMap[id] ?? 0) + 1;
    return this.points - before;
  }
}
