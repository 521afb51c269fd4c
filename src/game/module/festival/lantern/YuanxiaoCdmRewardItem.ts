import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { strArraytoItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import type { MatchRow } from './YuanxiaoConfig';

/** A kind of lantern with what a right answer brings, and a wrong one. */
export class YuanxiaoCdmRewardItem extends skinned(BaseCell<MatchRow>, 'YuanxiaoCdmRewardItemSkin') {
  protected override dataChanged(): void {
    const { icon, winreward, losereward } = this.data;
    this.iconImg.source = icon;
    this.rewardRow.show(strToCommIconRenderData(winreward));
    this.item.update(strArraytoItemVo(losereward)[0]);
  }
}
