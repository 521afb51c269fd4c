/*
 * Draws the page of the daily tasks and handles its taps. A refresh reads the module's model
 * through `#tasks`, turns the gift tables into boxes for the two bars, and turns the task records
 * into rows. A tap on a box goes to `#openGift`, which opens one of two popups and hands it a
 * `claim` to call later. The view holds no state of its own.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { AwardState } from '@/common/activity/AwardState';
import type { RewardBox } from '@/common/boxes/ArenaBoxView';
import type { BoxBar } from '@/common/boxes/BoxBar';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { RewardTipsType } from '@/common/popup/reward/RewardTipsType';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toPairList } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { platform } from '@/platform/platforms';
import type { ActivePoint } from './DailyTaskActivePoint';
import { type DailyGiftRow, type DailyRow, DailyTaskConfig, DailyTaskType } from './DailyTaskConfig';
import type { DailyTaskItemData } from './DailyTaskItem';
import type { DailyRecord } from './DailyTaskModel';

const TASK = 9153;
const POINTS = 9154;
const DONE = 9155;
const NOWHERE = 9156;
const LOCKED = 9157;
const GO = 309;
const TOO_LOW = 744;

const HAS_PLACE = 2;

/**
 * Carries the table row along with the box, so that a tap hands `#openGift` the gift itself.
 */
interface GiftBox extends RewardBox {
  gift: DailyGiftRow;
}

/** The tasks of the day, and the gifts for the points that they give. */
export class DailyTaskView extends skinned(BaseView, 'DailyTaskSkin') {
  override refresh(): void {
    this.#showGifts(this.dayBar, DailyTaskType.day);
    this.#showGifts(this.weekBar, DailyTaskType.week);
    this.dayLb.text = this.#tasks.ad;
    this.weekLb.text = this.#tasks.aw;
    // A record whose id has no row in the table gives an empty list, so it is left out instead of
    // breaking the page.
    this.itemList.items = this.#tasks.dts.flatMap((record) => {
      const row = DailyTaskConfig.daily.get(record.id);
      return row ? taskRow(row, record) : [];
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const bar of [this.dayBar, this.weekBar]) {
      this.listen(bar, 'boxtap', (box: GiftBox) => this.#openGift(box));
    }
  }

  /** The page belongs to the list of events, so its own module has to be asked for. */
  get #tasks() {
    return App.ControllerManager.getControllerModel(ControllerConst.DailyTask);
  }

  #showGifts(bar: BoxBar, type: number): void {
    const boxes = DailyTaskConfig.getConfByType(type).map(
      (gift): GiftBox => ({
        gift,
        num: gift.limit,
        reward: toPairList(gift.reward),
        isReceive: this.#tasks.stateOf(gift) === AwardState.HAVE_GOT,
      }),
    );
    bar.show(boxes, this.#tasks.pointsFor({ type }));
  }

  #openGift({ gift, num, reward, isReceive }: GiftBox): void {
    const claim = () => {
      // Looked up again when the player claims, because the popup may have stayed open while the
      // gift was taken or the points fell back. Then no request goes out.
      if (this.#tasks.stateOf(gift) !== AwardState.CAN_GET) return;
      void this.applyControllerFunc(ControllerConst.DailyTask, ProtoType.DAILY_REWARD_REQ, gift.id);
    };
    const isWeekly = Number(gift.type) !== DailyTaskType.day;
    const offer: ActivePoint = { id: gift.id, num, reward, isReceive, handler: claim };
    // Set for the week and otherwise left out: `DailyTaskActivePoint` compares it with
    // `undefined`, so even `false` would make it count the points of the week.
    if (isWeekly) offer.isHideNum = true;
    if (platform.hasAdverts()) App.ViewManager.open(ViewConst.DailyTaskActivePoint, offer);
    else App.ViewManager.open(ViewConst.ArenaRewardTips, offer, RewardTipsType.dailyTask);
  }
}

/**
 * The label goes by rank: locked, then done, then whether there is a place to go. A record without
 * `p` counts as 0; with a `count` of 3, progress 1 shows as 1 of 3, while progress 3 leaves the
 * two progress fields out.
 */
function taskRow(row: DailyRow, { p = 0, f }: DailyRecord): DailyTaskItemData {
  const isLocked = AvatarUtil.getLv() < row.lv;
  const hasPlace = Number(row.linktype) === HAS_PLACE;
  const label = hasPlace ? GO : NOWHERE;
  return {
    id: row.id,
    title: row.name,
    note: trRich(POINTS, row.point),
    event: trRich(TASK, new Rich(row.describe)),
    ...(p < row.count && { cur: p, needMax: row.count }),
    btnLb: tr(isLocked ? LOCKED : f ? DONE : label),
    look: 'jade',
    btnState: isLocked || !f,
    callback: () => {
      // Comes before the level check, so a locked task without a place stays silent too.
      if (!hasPlace) return;
      if (isLocked) toast(TOO_LOW, CultivationConfig.getBoundaryName(row.lv));
      else ViewMapUtils.jumpToDlg(row.link ?? 0);
    },
  };
}
