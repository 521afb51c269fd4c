import type { Numeric } from '@/framework/helpers/rewards';
import type { Jubilee } from './jubilee';

/** What the thanksgiving bag holds for the counts of a range, "1,10". */
export interface ThanksRow {
  days: Numeric;
  reward: string;
}

/** The count that the bag goes by, which stands still once it is taken, and what it holds for that. */
export function thanksOf(rows: readonly ThanksRow[], { c, d }: Pick<Jubilee['state'], 'c' | 'd'>) {
  const count = d || c;
  const covering = rows.find(({ days }) => {
    const [first = 0, last = first] = String(days).split(',').map(Number);
    return first <= count && count <= last;
  });
  return { count, reward: (covering ?? rows.at(count > 0 ? -1 : 0))?.reward ?? '' };
}

export function isBagRed(event: Jubilee): boolean {
  return !event.isEnd() && !event.state.d;
}
