import { cutOffNum } from '@/framework/helpers/numberText';
import { toItemVo } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import type { CommIconData } from '../../item/CommIconRender';

/**
 * The prizes of an odds text such as "11:5,30;12:1,10|13:1,60", a list for each group. In place of their names stand
 * their shares of all weights.
 */
export function oddsCells(text: string): CommIconData[][] {
  const groups = splitMuilt(text, '|', ';', ',');
  const total = groups.flat().reduce((sum, [, weight]) => sum + Number(weight), 0);
  const share = (weight: string | undefined) => cutOffNum((Number(weight) / total) * 100, 0.01);
  return groups.map((prizes) =>
    prizes.map(([item, weight]) => ({ item: toItemVo(item), showName: true, newName: `${share(weight)}%` })),
  );
}
