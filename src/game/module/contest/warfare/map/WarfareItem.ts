/*
 * Shows a camp's picture and points, with a row of small counts below that is read from the model
 * whenever the cell gets new data.
 */
import { setList } from '@/common/list/setList';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { WarfareConfig } from '../WarfareConfig';
import { warfareModel } from '../warfareAccess';

const POINTS = 11043;

/** A camp with its points and the buildings that it holds. */
export class WarfareItem extends skinned(BaseCell<{ type: number; value: number }>, 'WarfareItemSkin') {
  protected override dataChanged(): void {
    const { type, value } = this.data;
    this.iconImg.source = WarfareConfig.getCampLog(type) ?? '';
    this.scoreLb.textFlow = trRich(POINTS, value);
    const held = [...warfareModel().getCampData(type)];
    // Each pair of the camp data becomes one entry, so a count of 3 reads `x 3` in white.
    setList(
      this.itemGp,
      held.map(([res, count]) => ({ res, value: toHtmlStr(`x ${count}`, { color: Palette.white }) })),
    );
  }
}
