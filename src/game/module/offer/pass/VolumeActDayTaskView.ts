/*
 * Shows one of three task lists on a single page, and the tab given to `open` decides which.
 * `TABS` supplies the banner, texts and countdown of that tab, while `getTaskList` supplies its
 * records. Taps on a task or a box end in a request through `applyFunc`, and `refresh` draws the
 * page anew from the event's state.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { taskRow } from '@/common/activity/goalRows';
import type { RewardBox } from '@/common/boxes/ArenaBoxView';
import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { RewardTipsType } from '@/common/popup/reward/RewardTipsType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { isAmong } from '@/framework/helpers/isAmong';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import type { PassEvent } from './passRules';
import { getTaskList } from './passRules';
import { VolumeActConfig, VolumeType } from './VolumeActConfig';

/**
 * `desc`, `textId` and `endText` are text ids, and `time` names the countdown in the pass state
 * that the head shows.
 */
interface TaskTab {
  banner: string;
  desc: number;
  time: 'drt' | 'wrt' | 'srt';
  textId: number;
  /** Only the season is over at its end; a day or a week begins anew. */
  endText?: number;
}

/** What the tabs of tasks differ in. */
const TABS: Readonly<Record<number, TaskTab>> = {
  [VolumeType.dayTask]: { banner: 'xxc_img_banner2_jpg', desc: 12081, time: 'drt', textId: 12114 },
  [VolumeType.weekTask]: { banner: 'xxc_img_banner3_jpg', desc: 12082, time: 'wrt', textId: 12114 },
  [VolumeType.sportTask]: {
    banner: 'xxc_img_banner4_jpg',
    desc: 12096,
    time: 'srt',
    textId: 10502,
    endText: 3377,
  },
};

/** The tasks of the day, the week or the season; those of the day with the boxes that their points open. */
export class VolumeActDayTaskView extends skinned(ActivityPage<PassEvent>, 'VolumeActDayTaskViewSkin') {
  #tab: number = VolumeType.dayTask;

  override open(activityId?: number, tab: number = VolumeType.dayTask): void {
    super.open(activityId, tab);
    // The tab of levels has no entry in `TABS`, so 0 or an unknown number falls back to the day's
    // tasks. This keeps the lookup in `refresh` from coming up empty.
    this.#tab = tab in TABS ? tab : VolumeType.dayTask;
    this.taskScr.scrollY = 0;
  }

  override refresh(): void {
    const { event } = this;
    const { p, prw } = event.state;
    // `texts` gathers what remains, `textId` and, for the season, `endText`, and goes into the
    // head's time as it is.
    const { banner, desc, time, ...texts } = TABS[this.#tab]!;
    this.head.show({ banner, desc, time: { left: event.state[time], ...texts } });
    setShown(this.pointsGp, this.#tab === VolumeType.dayTask);
    this.pointsLb.text = p;
    this.boxBar.show(
      VolumeActConfig.getBoxes().map(({ t, rw }) => ({ num: t, reward: rw, isReceive: isAmong(prw, t) })),
      p,
    );
    this.taskList.items = getTaskList(event.state, this.#tab).map((record) => {
      // The row is sure to exist, because `getTaskList` leaves out records whose id the table
      // doesn't know.
      const row = VolumeActConfig.task.get(record.id)!;
      const claim = () => void this.applyFunc(ProtoType.ACT_SEASONPASS_TASK_REQ, record.id);
      const shown = taskRow({ ...row, text: row.txt2 }, record, claim);
      // After the season what is done can still be claimed, but nothing that he pays counts any more.
      const go = () => (event.state.srt.left() ? shown.callback?.() : toast(3377));
      // A record with `f` keeps the callback that `taskRow` made. The others get `go`, which looks
      // at the season's countdown at the moment of the tap, not when the row was built.
      return record.f ? shown : { ...shown, callback: go };
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.boxBar, 'boxtap', (box: RewardBox) => this.#showBox(box));
  }

  /**
   * A box that is already taken doesn't react. Any other opens the reward tips, even when its
   * points are not reached, so that the player can see what it holds.
   */
  #showBox({ num, reward, isReceive }: RewardBox): void {
    if (isReceive) return;
    // Runs from the tips and reads the points at that time, so points gained while they are open
    // count. With 60 points a box at 60 is requested, and one at 80 brings a toast.
    const handler = () => {
      if (GameUtils.isFullBag(reward)) return;
      if (this.event.state.p >= num) this.applyFunc(ProtoType.ACT_SEASONPASS_POINT_REQ, num);
      else toast(12077);
    };
    App.ViewManager.open(
      ViewConst.ArenaRewardTips,
      { reward, text: tr(1029), handler },
      RewardTipsType.volume,
    );
  }
}
