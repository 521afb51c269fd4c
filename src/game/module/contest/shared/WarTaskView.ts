/*
 * Turns the tasks of a war into rows with progress, rewards and a button. Subclasses supply the
 * tasks and say what claiming and going do; this class decides which of the two a button triggers.
 */
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Numeric } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const CLAIM = 1029;
const GO = 6066;

export interface WarTaskRow {
  id: Numeric;
  /** The target, which is filled into `txt`. */
  count: Numeric;
  txt: string;
  reward: string;
}

/**
 * The row of the config together with the player's state, which the subclass has to fill in.
 */
export interface WarTask extends WarTaskRow {
  progress: number;
  isClaimable: boolean;
  isClaimed: boolean;
}

/** The tasks of a war. */
export abstract class WarTaskView extends skinned(BaseView, 'CitywarTaskViewSkin') {
  override refresh(): void {
    this.itemList.items = this.tasks().map(
      (task): CommTaskItemData => ({
        event: formatTextFlow(task.txt, task.count),
        btnLb: tr(task.isClaimable ? CLAIM : GO),
        cur: task.progress,
        needMax: Number(task.count),
        iconList: strToCommIconRenderData(task.reward),
        isReceive: task.isClaimed,
        itemW: 624,
        // Must follow the same flag as `btnLb`, so that the button does what it says. A tap acts
        // on the task as it was at the last refresh.
        callback: () => (task.isClaimable ? this.claim(task) : this.go()),
      }),
    );
  }

  protected abstract tasks(): readonly WarTask[];

  protected abstract claim(task: WarTask): void;

  /** What the button of a task does that isn't done. */
  protected abstract go(): void;
}
