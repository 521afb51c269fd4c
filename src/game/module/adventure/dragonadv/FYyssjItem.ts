/*
 * Shows one answer to a boss's task, with what it demands and brings, and sends it when tapped.
 * Cells of the same task share its task object, and from that each finds out whether it is the
 * answer that was given.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPair, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { BaseCell } from '@/framework/view/BaseCell';
import type { BossTask } from './DragonadvModel';
import { hasRoomFor } from './hasRoomFor';

const FINISHED = 1124;

/** One of the ways to answer a task. */
export interface TaskOption {
  taskVo: BossTask;
  /** Counts from 1. */
  option: number;
  /**
   * Parts separated by a bar, of which the second is shown; it may hold a {0} for the demand.
   */
  operation?: string;
  req?: string;
  reward?: string;
}

/** An answer to a sealed boss, with its rewards. */
export class FYyssjItem extends skinned(BaseCell<TaskOption>, 'FYyssjItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.btn.costs = true;
    this.tap(this.btn, () => {
      const { taskVo, option, reward } = this.data;
      // The other answers of a finished task keep their buttons, so a tap there has to be caught
      // before a request is made.
      if (taskVo.f) toast(FINISHED);
      else if (hasRoomFor(toPairList(reward))) {
        applyFunc(ProtoType.DADV_BOSSTASK_REQ, taskVo.uid, option);
      }
    });
  }

  protected override dataChanged(): void {
    const { taskVo, option, operation = '', req, reward } = this.data;
    const { k, v } = toPair(req);
    // If the task was finished with option 2, only the second cell shows the mark and loses its
    // button.
    this.selImg.visible = Boolean(taskVo.f) && taskVo.opt === option;
    this.btn.visible = !this.selImg.visible;
    // 'a|b' gives 'b'; a text without a bar gives an empty title.
    const title = operation.split('|')[1] ?? '';
    // A demand of 3 puts the 3 and then the item's name in place of each {0}. Without a demand the
    // placeholder is removed.
    this.titleLab.textFlow = new Rich(title.replaceAll('{0}', req ? `${v}${ItemConfig.getItemName(k)}` : ''));
    this.rewardRow.show(strToCommIconRenderData(reward));
  }
}
