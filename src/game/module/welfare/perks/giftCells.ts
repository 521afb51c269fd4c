/*
 * Turns a reward into item cells with styled names and a glow, for views that differ only in the
 * look of the name.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import type { CommIconData } from '@/common/item/CommIconRender';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import type { HtmlStyle } from '@/framework/helpers/format';
import { toHtmlStr } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Reward } from '@/framework/helpers/rewards';

/** Item cells that glow, with their names in a look of their own. */
export function namedCells(
  gift: Reward | undefined,
  name: HtmlStyle,
  more: CommIconData = {},
): CommIconData[] {
  // Later keys win: the extra data may replace what the cell brought, but not the name or the
  // glow. A size in the given style replaces the 20.
  return strToCommIconRenderData(gift, true).map((cell) => ({
    ...cell,
    ...more,
    newName: toHtmlStr(ItemConfig.getItemName(cell.item.i), { size: 20, ...name }),
    effectData: fatxan_mc_txtx,
  }));
}
