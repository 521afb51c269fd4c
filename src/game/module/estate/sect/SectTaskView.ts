import { setList } from '@/common/list/setList';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { SectsConfig } from './SectsConfig';
import { SectModel } from './SectModel';
import { addListArrows } from './career';

const JOB = 159;
const BONUS = 160;

/** The tasks of the sect. */
export class SectTaskView extends skinned(BaseView<SectModel>, 'SectTaskViewSkin') {
  static override readonly hears = [ControllerConst.Sect];

  override open(): void {
    super.open();
    addListArrows(this);
  }

  override refresh(): void {
    this.jobLb.textFlow = trRich(JOB, SectsConfig.getJobName(this.model.pos));
    this.awardLb.textFlow = trRich(BONUS, this.model.taskBonus);
    setList(this.list, SectsConfig.getTaskList());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_secttask');
  }
}
