/*
 * Turns a reward into icon cells and lets their number decide whether the item shows.
 */
import { setShown } from '@/common/display/setShown';
import type { Words } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Reward } from '@/framework/helpers/rewards';

/** Gains under their caption. Without any it takes no room. */
export class XianmoResultScrollerItem extends skinned(Component, 'XianmoResultScrollerItemSkin') {
  /**
   * Caption and cells are set even when there are none, so nothing of an earlier call stays
   * behind.
   */
  updateData(items: Reward | undefined, caption: Words | undefined): void {
    const cells = strToCommIconRenderData(items);
    this.captionLb.textFlow = caption;
    this.rewardRow.show(cells);
    setShown(this, cells.length > 0);
  }
}
