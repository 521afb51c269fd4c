/*
 * Draws one goal of the bar for days in a row, with its reward, and asks for that reward on a tap.
 * `dataChanged` derives all that is seen from the goal and the event.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CelebrateEvent } from './CelebrateEvent';
import type { TaskLine } from './taskLines';

const DAYS = 14677;
const CLAIMABLE = { jiaoBiaoSource: 'img_hlsd_klq_png', jiaoBiaoPos: { x: -13, y: 16 }, jiaoBiaoScale: 1.7 };

/**
 * The event comes along with the goal, so that the cell can check for the end and send the request
 * itself.
 */
export type DaysGoal = TaskLine['goals'][number] & { event: CelebrateEvent };

/** The reward for so many days, above its mark on the bar. */
export class CelebrateTaskPanel extends skinned(BaseCell<DaysGoal>, 'CelebrateTaskPanelSkin') {
  constructor() {
    super();
    this.tap(this.getGp, () => {
      // Read at the tap, because the constructor runs before there is data and a cell may be given
      // another goal later.
      const { event, id } = this.data;
      if (!event.isEnd(true)) void event.applyFunc(ProtoType.CHRISTMASTWO_MISSIONREWARD_REQ, id);
    });
  }

  protected override dataChanged(): void {
    const { event, day, reward, isReached, isTaken } = this.data;
    // A goal of 3 days that is reached but not taken gets the corner mark; once taken, the tick
    // replaces it. After the end the mark is gone as well.
    const isClaimable = isReached && !isTaken;
    const marks = { ...CLAIMABLE, isShowJiaoBiao: isClaimable && !event.isEnd(), isShowTick: isTaken };
    this.dayLb.textFlow = trRich(DAYS, day);
    this.noneImg.visible = !isReached;
    this.passImg.visible = isReached;
    this.rewardRow.show(strToCommIconRenderData(reward).map((cell) => ({ ...cell, ...marks })));
    this.getGp.visible = isClaimable;
  }
}
