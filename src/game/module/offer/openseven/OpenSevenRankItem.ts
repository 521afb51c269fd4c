/*
 * Fills one line of a day's board from a RankItem and opens that player's popup. The value is
 * worded by valueLine, as the leader's is on the main screen.
 */
import type { RankItem } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import { TurnjobConfig } from '@/game/module/growth/turnjob/TurnjobConfig';
import { RankSummaryConfig } from '@/game/module/social/ranksummary/RankSummaryConfig';
import { valueLine } from './dayRows';

/** A line of a day's board, with a button that shows the player. */
export class OpenSevenRankItem extends skinned(BaseCell<RankItem>, 'OpenSevenRankItemSkin') {
  constructor() {
    super();
    // Bound once for the life of the cell. The data is read at the tap, so a cell that was given
    // another player opens that one.
    this.tap(this.lookBtn, () =>
      App.ViewManager.open(ViewConst.OpenSevenRankMsgView, { ...this.data, isTopRole: true }),
    );
  }

  protected override dataChanged(): void {
    const { rank, paiMing = 0 } = this.data;
    const { n = '', job, wef } = rank?.act ?? {};
    // Even places get the stripe: 2 and 4, but not 1 or 3. A missing place counts as 0.
    this.stripeImg.visible = paiMing % 2 === 0;
    this.placeLb.text = paiMing;
    this.officeImg.source = RankSummaryConfig.getWefImage(wef);
    this.jobImg.source = TurnjobConfig.getTurnJobTypeImage(job);
    this.nameLb.text = n;
    this.valueLb.textFlow = valueLine(this.data);
  }
}
