import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { BaseCell } from '@/framework/view/BaseCell';

/** A reward, and what it is for as a picture or in words. */
export interface XianmoReward {
  picture?: string;
  words?: Rich;
  rw: string | undefined;
}

export class XianmoRewardRenderer extends skinned(BaseCell<XianmoReward>, 'XianmoRewardRendererSkin') {
  protected override dataChanged(): void {
    const { picture = '', words, rw } = this.data;
    this.rankImg.source = picture;
    this.rankLb.textFlow = words;
    this.rewardRow.show(strToCommIconRenderData(rw));
  }
}
