/*
 * Fills the common skin of the tower's reward lists. Both methods are protected, so a subclass
 * picks the text ids for the heads and hands over its rows and the tip.
 */
import type { CommRewardData } from '@/common/cell/CommRewardItem';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const REWARD = 10728;

/** A list of the tower's rewards, each with what it takes. */
export class ClimbAwardView extends skinned(BaseView, 'ClimbRankAwardSkin') {
  protected showHeads(titleId: number, columnId: number): void {
    this.commDlg.title = tr(titleId);
    this.rankLb.text = tr(columnId);
    this.rewardLb.text = tr(REWARD);
  }

  /**
   * Turns each row's item pairs into icon data and passes txt on unchanged. The new array replaces
   * the whole list.
   */
  protected showRows(rows: readonly { txt: Rich; items: ItemPair[] }[], tip: Rich): void {
    this.tipsLb.textFlow = tip;
    this.list.items = rows.map(
      ({ txt, items }): CommRewardData => ({
        txt,
        reward: strToCommIconRenderData(items, false, true, true),
        isStr: true,
      }),
    );
  }
}
