/*
 * Ranks guilds under three tabs and sums up the player's own guild below them. Each tab change
 * clears the old rows and requests new ones through `showPagedTabs`, and `refresh` then draws
 * whatever the model holds.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LegionDuelConst, LegionDuelTeamType } from '../LegionDuelConst';
import type { LegionDuelModel } from '../LegionDuelModel';
import { standingLines } from '../wordings';
import { showPagedTabs } from './showTabs';

const { immortal, demon, peak } = LegionDuelTeamType;
const TABS = { [immortal]: 14285, [demon]: 14286, [peak]: 14287 };

const CAMP = 14294;
const CAMPS: Readonly<Record<number, number>> = { [immortal]: 14297, [demon]: 14298 };
const NO_CAMP = 14334;

/** The guilds of each camp and of the peak by place, and how the player's own stands. */
export class LegionDuelRankView extends skinned(BaseView<LegionDuelModel>, 'LegionDuelRankViewSkin') {
  override open(tab: number = immortal): void {
    super.open(tab);
    showPagedTabs(this, TABS, tab, {
      // `curView` already holds the new tab here, since the tab list switches before the request
      // goes out.
      look: () => void this.applyFunc(ProtoType.LEGIONDUEL_LOOKRANK_REQ, Number(this.tabList.curView)),
      clear: () => void this.applyFunc(LegionDuelConst.LEGIONDUEL_CLEAR_RANK),
    });
  }

  override refresh(): void {
    const { rankAs, rty } = this.model;
    const type = this.tabList.curView;
    this.currentState = type === peak ? 'peak' : '';
    // Each row is copied with the open tab's type, which the rank record lacks and the cell needs
    // to choose its layout.
    setList(
      this.list,
      rankAs.map((row) => ({ ...row, type })),
    );
    // A `rty` that is neither of the two camps falls back to the text for no camp.
    this.campLb.textFlow = trRich(CAMP, trRich(CAMPS[rty] ?? NO_CAMP));
    [this.groupLb.textFlow, this.peakLb.textFlow] = standingLines(this.model);
  }
}
