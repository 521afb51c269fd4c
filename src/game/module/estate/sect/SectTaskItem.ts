/*
 * Draws one task with its realm, its rewards and, while it is the one that runs, its time bar.
 * Whether it runs is read from the single `task` in `sectModel()`. The button asks the server to
 * start the task of this row.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { sectModel } from './career';
import { SectsConfig, type TaskRow } from './SectsConfig';

const REACHED = 161;
const NOT_REACHED = 162;
const REWARDS = 163;
const REWARD = 164;

/** A task, with its time while it runs. */
export class SectTaskItem extends skinned(BaseCell<TaskRow>, 'SectTaskItemSkin') {
  constructor() {
    super();
    this.tap(this.doBtn, () => void applyFunc(ProtoType.SECTS_TASKSTART_REQ, this.data.id));
  }

  protected override dataChanged(): void {
    const { id, name, desc, condition, reward } = this.data;
    const { task, taskBonus } = sectModel();
    const mayStart = AvatarUtil.getIsLvEnough(condition);
    // Number() lets the ids match whether they come as text or as numbers. Without a task the left
    // side is NaN, which equals nothing, so no cell counts as running.
    const runs = Number(task?.id) === Number(id);
    this.nameLb.text = name;
    this.descLb.text = desc;
    this.conditionLb.textFlow = trRich(
      mayStart ? REACHED : NOT_REACHED,
      CultivationConfig.getBoundaryName(condition),
    );
    const rewards = toPairList(reward).map(({ k, v }) =>
      trRich(REWARD, v, taskBonus, ItemConfig.getItemName(k)),
    );
    this.awardLb.textFlow = joinRich([trRich(REWARDS), ...rewards], '');
    this.doBtn.setUsable(mayStart);
    // Only the running task loses its button; the others keep theirs.
    this.doBtn.visible = !runs;
    // The full time is in seconds, and undefined hides the bar. With 600 seconds in all and 150000
    // ms left, the bar starts at 450000 of 600000.
    this.cdBar.show(runs ? task : undefined, SectsConfig.getInitNumber('taskTime'));
  }
}
