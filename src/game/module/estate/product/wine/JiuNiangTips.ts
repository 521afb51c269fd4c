/*
 * Lists the items whose effect type is wine as a name and a count of used over limit, both taken
 * from drinksOf. A used number that has reached the limit is wrapped in coloured HTML before
 * formatTextFlow fills the line.
 */
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import { setList } from '@/common/list/setList';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow, toHtmlStr } from '@/framework/helpers/format';
import { ProductScreen } from '../ProductScreen';
import { drinksOf } from './wines';

/** How often each wine that there is has been drunk. */
export class JiuNiangTips extends skinned(ProductScreen, 'JiuNiangTipsSkin') {
  override refresh(): void {
    const lines = ItemConfig.getEffectTypeData(EffectType.WINE).map(({ id, name }) => {
      const { used, limit } = drinksOf(id);
      return formatTextFlow(
        '{0} {1}/{2}',
        name,
        used >= limit ? toHtmlStr(used, { color: Palette.short }) : used,
        limit,
      );
    });
    setList(this.lbGp, lines);
  }
}
