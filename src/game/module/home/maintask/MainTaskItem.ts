/*
 * The bar takes its task from the quest's model on each update, and opens the quest's screen when
 * tapped. It has three looks: a task to claim, a task still to do, and no task, when it names the
 * realm at which the quest goes on.
 */
import { AwardState } from '@/common/activity/AwardState';
import { CommTap } from '@/common/button/CommTap';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { setShown } from '@/common/display/setShown';
import type { HomePiece } from '@/common/frame/homePieces';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { DailyTaskConfig } from '@/game/module/home/dailytask/DailyTaskConfig';
import type { Task } from './MainTaskModel';
import { progressText } from './progressText';

const NEXT_CHAPTER = 13277;

/**
 * The colour of the progress once the task is done; until then progressText uses its own.
 */
const DONE = 0x9cff8c;

/** The bar of the home screen that shows the task at hand. */
export class MainTaskItem extends skinned(BasePart, 'MainTaskItemSkin') implements HomePiece {
  constructor() {
    super();
    new CommTap(this);
    this.listen(this, 'pointertap', () => App.ViewManager.open(ViewConst.MainTaskView));
  }

  /** When the quest is over there is nothing behind the bar either. */
  update(): void {
    const quest = App.ControllerManager.getControllerModel(ControllerConst.MainTask);
    // The flag f is true only when the chapters are through and their rewards taken, so the bar
    // stays while a chapter reward still waits.
    setShown(this, !quest.f);
    this.setData(quest.getCurVo());
  }

  setData(task: Task | undefined): void {
    const isToClaim = task?.state === AwardState.CAN_GET;
    this.currentState = task ? (isToClaim ? 'done' : 'open') : '';
    this.bgImg.source = isToClaim ? 'zxrw_img_dhl_png' : 'zxrw_img_dha_png';
    if (task) {
      this.targetLb.textFlow = progressText(task, DONE);
      return;
    }
    // Reached while the quest is not over but no task is at hand. The text is set even without a
    // level, or that of the last task would stay.
    const level = DailyTaskConfig.getLockLv();
    this.targetLb.textFlow = level
      ? trRich(NEXT_CHAPTER, CultivationConfig.getBoundaryName(level))
      : new Rich('');
  }
}
