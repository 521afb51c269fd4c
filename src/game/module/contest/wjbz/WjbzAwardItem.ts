/*
 * Draws one row of an award list, with a medal picture or a text for the place and the reward
 * items next to it.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type AwardRow, TOOK_PART } from './WjbzConfig';

const MEDALS: Readonly<Record<number, string>> = { 1: 'xm_img_1st_png', 2: 'xm_img_2nd_png' };
const RANK = 11628;
const WORSHIP = 11629;
const EVERYBODY = 11654;

/** A rank and what it brings. */
export class WjbzAwardItem extends skinned(BaseCell<AwardRow>, 'WjbzAwardItemSkin') {
  protected override dataChanged(): void {
    const { type, mingci, reward } = this.data;
    const medal = MEDALS[mingci];
    // Set even without a medal, so that no picture of earlier data stays: `mingci` 2 shows its
    // medal and hides the label, 3 clears the picture and shows the text.
    this.medalImg.source = medal ?? '';
    this.rankLb.visible = !medal;
    if (type === 2) this.rankLb.textFlow = trRich(WORSHIP, mingci);
    else this.rankLb.textFlow = mingci === TOOK_PART ? trRich(EVERYBODY) : trRich(RANK, mingci);
    this.rewardRow.show(strToCommIconRenderData(reward));
  }
}
