/*
 * Shows the preview of rewards and the entry cost, and leads on to the map or to the card
 * exchange. Each refresh draws the cost anew and lights the exchange button by `collectRedPoint`.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { letsIn } from '@/common/hubs/letsIn';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { yuanBtnEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { collectRedPoint } from '../cards/cards';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';

export const HUNT_HELP = 11840;
const ENOUGH = 7144;
const SHORT = 11718;

/** The way into the hunt, and to the exchange of the cards that it brings. */
export class NewyearCopyView extends skinned(ActivityPage<NewyearEvent>, 'NewyearCopySkin') {
  override open(): void {
    super.open();
    this.rewardRow.show(strToCommIconRenderData(NewyearConfig.getInitValue('rewardPre')));
  }

  override refresh(): void {
    const { k, v } = NewyearConfig.getInitPair('entryCost');
    this.costIT.setCommCost(k, v, ENOUGH, SHORT);
    MCUtils.getInstance().setBtnEffect(this.exchangeBtn, yuanBtnEff, collectRedPoint(this.event), { y: 42 });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.enterBtn, () => void this.#enter());
    this.tap(this.helpBtn, () => openHelp(HUNT_HELP));
    this.tap(this.exchangeBtn, () => {
      // The flag is set before the notice goes out, so whoever redraws on it already finds
      // `collectRedPoint` false.
      this.event.own.hasSeenCards = true;
      this.event.notify();
      App.ViewManager.open(ViewConst.NewyearCollectView);
    });
  }

  /**
   * The map opens only when `letsIn` grants the entry for the reply to this request; otherwise the
   * player stays on this page.
   */
  async #enter(): Promise<void> {
    if (await letsIn(this.applyFunc(ProtoType.ACT_HAPPY_ENTER_REQ)))
      App.ViewManager.open(ViewConst.NewyearMapView);
  }
}
