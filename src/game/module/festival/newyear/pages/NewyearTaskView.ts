/*
 * Shows how far the points have come towards the next firework and lists the tasks that bring
 * them. `nextFirework` serves both the drawing and the tap, so the bar, the button and the request
 * follow one rule.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';
import { NewyearTaskItem } from './NewyearTaskItem';
import { nextFirework, taskLists } from './taskLists';

/** The fireworks that the points of tasks set off, and below them the tasks and totals. */
export class NewyearTaskView extends skinned(ActivityPage<NewyearEvent>, 'NewyearTaskViewSkin') {
  override refresh(): void {
    const { num, take, xq } = this.event.state;
    const next = nextFirework(this.event);
    // Fireworks are taken in table order: a `take` of 2 marks places 0 and 1.
    this.fireworkList.items = NewyearConfig.fireworks.rows.map(({ reward }, place) => ({
      reward,
      isTaken: place < take,
    }));
    // With no firework left to come, the bar's maximum is the number taken times `xq`.
    this.bar.maximum = next?.need ?? take * xq;
    this.bar.value = num;
    this.fireBtn.setUsable(Boolean(next?.isReady));
    this.panel.show({ cell: NewyearTaskItem, tabs: taskLists(this.event) });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fireBtn, () => {
      // Worked out again at the tap, since the state may have moved on since the last refresh.
      const next = nextFirework(this.event);
      if (!next || this.event.isEnd(true) || GameUtils.isFullBag(next.reward)) return;
      void this.applyFunc(ProtoType.ACT_HAPPY_FIREWORKS_REQ, next.id);
    });
  }
}
