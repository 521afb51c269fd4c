/*
 * Lists the tasks for preliminary fights with their progress and rewards. The model sorts them and
 * decides which can be claimed; this view turns each into the data of a shared task cell. It lives
 * only as long as the preliminaries and closes with any news that finds the contest elsewhere.
 */
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ImmmatchType } from './ImmmatchConst';
import type { ImmmatchModel } from './ImmmatchModel';

const FIGHTS = 13786;
const CLAIM = 13787;
const GO = 13837;

/** Rewards for the number of preliminary fights. */
export class ImmmatchTask extends skinned(BaseView<ImmmatchModel>, 'ImmmatchTaskSkin') {
  /**
   * Checks the stage before refreshing, so tasks of a stage that is over aren't drawn again.
   */
  override updateByModel(): void {
    if (this.model.s === ImmmatchType.prelim) this.refreshSoon();
    else this.closeSelf();
  }

  override refresh(): void {
    // Progress is capped at the goal: after 7 fights a task for 5 shows 5 of 5.
    this.list.items = this.model.tasks.map(
      ({ id, times, reward, isClaimed, isClaimable }): CommTaskItemData => ({
        event: trRich(FIGHTS, times),
        btnLb: tr(isClaimable ? CLAIM : GO),
        cur: Math.min(this.model.t, times),
        needMax: times,
        iconList: strToCommIconRenderData(reward),
        isReceive: isClaimed,
        itemW: 564,
        itemH: 145,
        // One button with two uses, in line with its label: it claims a reward that is ready,
        // otherwise it closes the list, which leaves the player free to go and fight.
        callback: () =>
          isClaimable ? this.applyFunc(ProtoType.FAIRY_MATCH_CLAIM_REQ, id) : this.closeSelf(),
      }),
    );
  }
}
