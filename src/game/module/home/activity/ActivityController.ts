/*
 * Keeps the timed activities in step with the server and opens the ways to their views. Bodies of
 * the load and of the pushes go to the model, which merges them by the kind of message. Three of
 * the four views are hubs built by hubView from an entry id, and each of those entries also gets a
 * gate and a jump. The rest fills shared registries, so that common code can ask about activities
 * through the functions set here.
 */
import { ActEnterConfig, EntryId } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { MainiconIds } from '@/common/config/MainiconIds';
import { gates } from '@/common/gates';
import { sideIcons } from '@/common/hubs/sideIcons';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { ActivityMainView } from './ActivityMainView';
import { type ActivityBody, ActivityModel } from './ActivityModel';
import { hubView } from './HubView';

const NOT_RUNNING = 3377;

/** The timed events of the server: their list, their news, and the hubs that show them. */
export class ActivityController extends BaseController<ActivityModel> {
  constructor() {
    super(ControllerConst.Activity, new ActivityModel());
    this.views(LayerManager.UI_Main, {
      ActivityMain: ActivityMainView,
      WonderfulAct: hubView({ entry: EntryId.WONDERFUL, group: 'release_wondfAct' }),
      OpenServiceAct: hubView({
        entry: EntryId.OPENSERVICE,
        group: 'release_openService',
        title: 'kfhd_fonts_kf_png',
      }),
      GiftMainView: hubView({ entry: EntryId.GIFT, title: 'com_fonts_czlb_png' }),
    });
    this.requests<ActivityBody>({
      ACTIVITY_LOADOPERATE_REQ: {
        load: '加载活动完成',
        // Each message names its own merge, because a body means something different for a start,
        // an end, a removal, a reset or a refresh.
        merge: (body) => this.model.initActivityData(body),
      },
    });
    this.pushes<ActivityBody>({
      ACTIVITY_START_PUSH: { checked: true, merge: (body) => this.model.addAct(body) },
      ACTIVITY_END_PUSH: { checked: true, merge: (body) => this.model.endAct(body) },
      ACTIVITY_REMOVE_PUSH: { checked: true, merge: (body) => this.model.removeAct(body) },
      ACTIVITY_RESET_PUSH: { checked: true, merge: (body) => this.model.resetActivityData(body) },
      ACTIVITY_REFRESH_PUSH: {
        merge: (body) => this.model.refreshAct(body),
        after: ({ id, show }) => {
          // The view opens by itself only if the refresh is for this one activity and its show is
          // a list with something in it; a missing or empty show opens nothing.
          const offers = id === ActivityIds.XZSLACT && Array.isArray(show) && show.length > 0;
          // The activity must also have its data in the model already, or the view stays closed.
          const isKnown = ActivityUtil.getActivityModelById(ActivityIds.XZSLACT)?.actData;
          if (offers && isKnown) App.ViewManager.open(ViewConst.XzslActView);
        },
      },
    });

    // The entry serves as the key of the jump, and the view id as the key of the gate.
    for (const [entry, viewId] of [
      [EntryId.WONDERFUL, ViewConst.WonderfulAct],
      [EntryId.OPENSERVICE, ViewConst.OpenServiceAct],
      [EntryId.GIFT, ViewConst.GiftMainView],
    ] as const) {
      // A function and not a value, since activities start and end while the game runs; the list
      // is looked up each time the gate is asked.
      const isEmpty = () => !ActivityUtil.getOpenActivitiesShowInfoByEntrance(entry).length;
      // With nothing to show under the entry the obstacle is NOT_RUNNING, otherwise undefined.
      gates.set(viewId, { obstacle: () => (isEmpty() ? NOT_RUNNING : undefined) });
      ViewMapUtils.jumps.set(entry, viewId);
    }
    // These are functions too, so the tables are read when somebody asks and not while the
    // controller is being built.
    ViewMapUtils.activities = {
      // Keys of the table are turned into numbers, and an entry without a jump gets 0.
      entries: () => ActEnterConfig.enter.entries.map(([id, { jump = 0 }]) => ({ id: Number(id), jump })),
      activities: () =>
        ActEnterConfig.activity.rows.map(({ id, enter }) => ({ id: Number(id), enter: Number(enter) })),
      isOpen: (id) => ActivityUtil.isActOpen(id),
    };
    sideIcons.set(MainiconIds.hd, {
      view: ViewConst.ActivityMain,
      // One activity with a red above 0 is enough to mark the icon.
      isRed: () => ActivityUtil.getActivityList().some(({ red }) => red > 0),
    });
  }
}
