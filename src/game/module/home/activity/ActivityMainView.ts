import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { PageStrip } from '@/common/activity/PageStrip';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/** The list of events that have no entrance of their own, with the page of one of them. */
export class ActivityMainView extends skinned(BaseView, 'ActivityMainSkin') {
  readonly #strip = new PageStrip(this, {
    entries: () =>
      ActivityUtil.getActivityList().map(({ actId, name, red }) => ({
        id: actId,
        name,
        page: ActivityUtil.getActivityView(actId),
        args: [actId],
        isLit: () => red > 0,
      })),
    isOver: (id) => ActivityUtil.getActivityModelById(id)?.isEnd() ?? false,
  });

  /** Opens with the page of an event, or the first one where something waits. */
  override open(activityId?: number): void {
    super.open(activityId);
    this.#strip.open(activityId ?? ActivityUtil.getActivityList().find(({ red }) => red > 0)?.actId);
  }

  override refresh(): void {
    this.#strip.refresh();
  }
}
