import { cutOffNum } from '@/framework/helpers/numberText';

/** The share of a weight in percent. Cut, not rounded: no prize looks likelier than it is. */
export function chance(weight: number, total: number) {
  return total ? cutOffNum((weight / total) * 100, 0.01) : 0;
}

/** The chance of each weight among all of them, "12.5%". */
export function odds(weights: readonly number[]): string[] {
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  return weights.map((weight) => `${chance(weight, total)}%`);
}
