/*
 * Lists the rewards of a race by mileage. The page has no state of its own: refresh turns the rows
 * that the event gives for the reward table into lines for CommRewardItem2, which is registered
 * here for the skin.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { CommRewardItem2, type RewardLine } from '@/common/rank/CommRewardItem2';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr, trRich } from '@/framework/tr';
import { NQDuanWuConfig } from './NQDuanWuConfig';

registerComponents('com', { CommRewardItem2 });

const TITLE = 10727;
const MILEAGE = 14244;

/** What a race brings, by its mileage. */
export class NQDuanWuRankView extends skinned(ActivityPage, 'NQDuanWuRankViewSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    this.dlg.title = tr(TITLE);
  }

  override refresh(): void {
    // The lines keep the order of the rows, and the mileage uses the same text as the race view.
    this.itemList.items = this.event.rowsOf(NQDuanWuConfig.gamereward).map(
      ({ mileage, reward }): RewardLine => ({
        txt: trRich(MILEAGE, mileage),
        reward: strToCommIconRenderData(reward),
        ScrW: 400,
        rankLbHor: -210,
      }),
    );
  }
}
