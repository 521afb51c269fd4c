import type { Point, Rectangle } from '@/framework/helpers/MathUtils';
import { toNumber } from '@/framework/helpers/rewards';
import { type Chance, takeAny } from '@/game/module/festival/shared/game/chance';
import type { DropRow } from '../WishSpringConfig';
import { WishSpringGameType } from '../WishSpringConst';

const { gold, ball } = WishSpringGameType;

/** Milliseconds after the start of play, and what falls then. */
export type Drop = readonly [time: number, kind: WishSpringGameType];

/** The drops of a game, the earliest first. Those of a row are evenly spaced; chance says only which kind each is. */
export function dropSchedule(rows: readonly DropRow[], gameTime: number, chance?: Chance): Drop[] {
  const drops = new Map<number, WishSpringGameType>();
  for (const { time, num1, num2 } of rows) {
    const [first, second] = time.split(',');
    if (first === second) continue;
    const [low = 0, high = 0] = [toNumber(first), toNumber(second)].sort((one, other) => one - other);
    const [golds, count] = [toNumber(num1), toNumber(num1) + toNumber(num2)];
    const pace = Math.floor((1000 * (high - low + 1)) / count);
    const free = Array.from({ length: count }, (_, place) => 1000 * (gameTime - low + 1) - pace * place);
    for (let taken = 0; taken < count; taken++)
      drops.set(takeAny(free, chance)!, taken < golds ? gold : ball);
  }
  return [...drops].sort(([one], [other]) => one - other);
}

/** The pot catches from half its height above its place down to its whole height below. */
export function isCaught({ x, y }: Point, kind: WishSpringGameType, pot: Rectangle): boolean {
  const reach = kind === gold ? 15 : 25;
  return (
    Math.abs(x - pot.x) <= pot.width / 2 + 25 &&
    y - reach <= pot.y + pot.height &&
    y + reach >= pot.y - pot.height / 2
  );
}
