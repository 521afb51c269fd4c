/*
 * Common ground of the screens with one figure: a subclass draws the figure and then calls showSum
 * for the title, the power and the attribute lines.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { GameUtils } from '@/common/GameUtils';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { attrRemoveZero } from '@/framework/helpers/attributes';
import { BaseView } from '@/framework/view/BaseView';
import type { RankSummaryModel } from './RankSummaryModel';

/** One large thing of another player above all that it gives. */
export class RankFigureView extends skinned(BaseView<RankSummaryModel>, 'RankFigureViewSkin') {
  protected showSum(titleId: number, attributes: AttributeMap): void {
    // Zeros are removed first, so the power and the lines come from the same attributes.
    const sum = attrRemoveZero(attributes);
    this.commDlg.textId = titleId;
    this.powerLb.text = AvatarConfig.getPowerByAttrs(sum);
    setList(this.attrList, GameUtils.attrMapToData(sum, false, 'RankAttrItemSkin', true));
  }
}
