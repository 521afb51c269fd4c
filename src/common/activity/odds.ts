import { cutOffNum } from '@/framework/helpers/numberText';

/** The chance of each weight among all of them, "12.5%". Cut, not rounded: no prize looks likelier than it is. */
export function odds(weights: readonly number[]): string[] {
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  return weights.map((weight) => `${total ? cutOffNum((weight / total) * 100, 0.01) : 0}%`);
}
