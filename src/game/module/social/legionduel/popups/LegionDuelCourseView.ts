/*
 * Lists played matches under three tabs. `showPagedTabs` clears the stored rows, requests the open
 * tab's first page and refreshes; reaching the end of the list requests the next page.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { LegionDuelConst, LegionDuelTeamType } from '../LegionDuelConst';
import type { LegionDuelModel } from '../LegionDuelModel';
import type { LegionDuelCourseVo } from '../records';
import { showPagedTabs } from './showTabs';

const { immortal, demon, peak } = LegionDuelTeamType;
const TABS = { [immortal]: 14271, [demon]: 14272, [peak]: 14310 };

/** The matches that have been played: round by round for a camp, one by one for the peak. */
export class LegionDuelCourseView extends skinned(BaseView<LegionDuelModel>, 'LegionDuelCourseViewSkin') {
  override open(tab: number = immortal): void {
    super.open(tab);
    showPagedTabs(this, TABS, tab, {
      // The tab is read at the moment of the call, because the same callback serves the scroller
      // after the player has changed tabs.
      look: () => void this.applyFunc(ProtoType.LEGIONDUEL_LOOKGAME_REQ, Number(this.tabList.curView)),
      clear: () => void this.applyFunc(LegionDuelConst.LEGIONDUEL_CLEAR_COURSE),
    });
  }

  override refresh(): void {
    const { courseAs } = this.model;
    // A round whose `ds` is [a, b] becomes two copies of the round, with `ds` [a] and [b], so the
    // list still gets round-shaped rows.
    const oneByOne = (round: LegionDuelCourseVo) => round.ds.map((match) => ({ ...round, ds: [match] }));
    setList(this.list, this.tabList.curView === peak ? courseAs.slice(0, 1).flatMap(oneByOne) : courseAs);
  }
}
