/*
 * Shows the player's job, the bonus on his task rewards and the list of tasks. `refresh` takes the
 * first two from the model and the tasks from SectsConfig.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';

const JOB = 159;
const BONUS = 160;

/** The tasks of the sect. */
export class SectTaskView extends skinned(BaseView<SectModel>, 'SectTaskViewSkin') {
  override refresh(): void {
    this.jobLb.textFlow = trRich(JOB, SectsConfig.getJobName(this.model.pos));
    // The same figure that SectTaskItem passes into the text of each reward.
    this.awardLb.textFlow = trRich(BONUS, this.model.taskBonus);
    setList(this.list, SectsConfig.getTaskList());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_secttask');
  }
}
