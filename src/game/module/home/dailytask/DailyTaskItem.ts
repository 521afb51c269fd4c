import { GoalItem, type GoalItemData } from '@/common/goal/GoalItem';
import { skinned } from '@/engine/ui/Component';

export interface DailyTaskItemData extends GoalItemData {
  /** The task, which has a picture of its own. */
  id: number;
}

/** The row of a task of the day. */
export class DailyTaskItem extends skinned(GoalItem, 'DailyTaskItemSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    this.taskImg.source = `mrrw_img_task${(this.data as DailyTaskItemData).id}_png`;
  }
}
