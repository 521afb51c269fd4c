import { cutOffNum } from '@/framework/helpers/numberText';

/** The share of a weight in percent. Cut, not rounded: no prize looks likelier than it is. */
export function chance(weight: number, total: number) {
  return total ? cutOffNum((weight / total) * 100, 0.01) : 0;
}
