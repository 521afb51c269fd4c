/*
 * Lists the treasures that the model has prepared and offers a link to smelting.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { RankSummaryModel } from './RankSummaryModel';

const GO_TO = 11237;
const SMELTING = 11240;

/** Another player's magic treasures. */
export class RankFaBaoView extends skinned(BaseView<RankSummaryModel>, 'RankFaBaoSkin') {
  override open(): void {
    super.open();
    setList(this.list, this.model.getFaBaoInfo());
    // The inner text is the name of the place, which the outer one takes in as its argument.
    this.jumpLb.textFlow = trRich(GO_TO, trRich(SMELTING));
    this.tap(this.jumpLb, () => AvatarUtil.openSmeltTreasureView());
  }
}
