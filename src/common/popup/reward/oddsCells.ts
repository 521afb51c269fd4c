import { toItemVo, toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { trRich } from '@/framework/tr';
import { chance } from '../../activity/odds';
import type { CommIconData } from '../../item/CommIconRender';

/** A prize of a draw, "1001:5", with its weight among all of them. */
interface WeightedPrize {
  item: string;
  weight: number;
}

/** How the chances of prizes are worked out and worded. */
interface OddsOptions {
  /** The sum of all weights, where not all prizes are listed. */
  total?: number;
  /** For each group the text that a chance is filled into; else it stands before "%". */
  textIds?: readonly number[];
}

/** The groups of an odds text such as "11:5,30;12:1,10|13:1,60". */
export function prizeGroups(text: string): WeightedPrize[][] {
  return splitMuilt(text, '|', ';', ',').map((prizes) =>
    prizes.map(([item = '', weight]) => ({ item, weight: toNumber(weight) })),
  );
}

/**
 * The prizes of a draw as item cells, a list for each group. In place of their names stand their shares of all
 * weights.
 */
export function oddsCells(
  prizes: string | readonly (readonly WeightedPrize[])[],
  { total, textIds = [] }: OddsOptions = {},
): CommIconData[][] {
  const groups = typeof prizes === 'string' ? prizeGroups(prizes) : prizes;
  const all = total ?? groups.flat().reduce((sum, { weight }) => sum + weight, 0);
  return groups.map((group, place) =>
    group.map(({ item, weight }) => {
      const share = chance(weight, all);
      const textId = textIds[place];
      return {
        item: toItemVo(item),
        showName: true,
        newName: textId ? trRich(textId, share) : `${share}%`,
      };
    }),
  );
}
