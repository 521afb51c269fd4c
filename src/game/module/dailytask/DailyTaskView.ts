/*
 * Lists the day's tasks under two bars of gifts, one for the day and one for the week. The bars
 * get their chests once, when the children are created; `refresh` then updates them and rebuilds
 * the list from the model's records. A tap on a chest opens the gift popup with a handler that
 * sends the claim.
 */
import { AvatarUtil } from '../../../common/AvatarUtil';
import { AwardState } from '../../../common/activity/AwardState';
import { CultivationConfig } from '../../../common/config/CultivationConfig';
import type { GoalItemData } from '../../../common/goal/GoalItem';
import { addArrows } from '../../../common/popup/addArrows';
import { ViewMapUtils } from '../../../common/ViewMapUtils';
import { skinned } from '../../../engine/ui/Component';
import { App } from '../../../framework/App';
import { ControllerConst } from '../../../framework/ids/ControllerConst';
import { ProtoType } from '../../../framework/ids/ProtoType';
import { ViewConst } from '../../../framework/ids/ViewConst';
import { toast } from '../../../framework/toast';
import { tr, trRich } from '../../../framework/tr';
import { BaseView } from '../../../framework/view/BaseView';
import type { ActivePoint } from './DailyTaskActivePoint';
import { type DailyGiftRow, type DailyRow, DailyTaskConfig, DailyTaskType } from './DailyTaskConfig';
import type { DailyRecord } from './DailyTaskModel';

const TASK = 9153;
const POINTS = 9154;
const DONE = 9155;
const NOWHERE = 9156;
const LOCKED = 9157;
const GO = 309;
const TOO_LOW = 744;

const HAS_PLACE = 2;
const ROW_HEIGHT = 112;

/** The tasks of the day, and the gifts for the points that they give. */
export class DailyTaskView extends skinned(BaseView, 'DailyTaskSkin') {
  /**
   * The avatar is heard too, because the player's level decides which tasks are locked.
   */
  static override readonly hears = [ControllerConst.DailyTask, ControllerConst.Avatar];

  override open(): void {
    super.open();
    addArrows(this, this.itemScr, this.itemList);
  }

  override refresh(): void {
    const { dts } = App.ControllerManager.getControllerModel(ControllerConst.DailyTask);
    for (const bar of [this.dayBar, this.weekBar]) bar.refresh();
    // A record without a row in the table is left out of the list.
    this.itemList.items = dts.flatMap((record) => {
      const row = DailyTaskConfig.daily.get(record.id);
      return row ? taskRow(row, record) : [];
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.dayBar.open(DailyTaskType.day, (gift) => this.#openGift(gift));
    this.weekBar.open(DailyTaskType.week, (gift) => this.#openGift(gift));
  }

  #openGift(gift: DailyGiftRow): void {
    // The state is read at the tap, not when the bar was built, so the popup starts from the
    // latest one.
    const state = App.ControllerManager.getControllerModel(ControllerConst.DailyTask).stateOf(gift);
    // `isHideNum` is added only for gifts that aren't of the day, since the popup goes by whether
    // the key is there.
    App.ViewManager.open(ViewConst.DailyTaskActivePoint, {
      id: gift.id,
      num: gift.limit,
      reward: gift.reward,
      isReceive: state === AwardState.HAVE_GOT,
      ...(Number(gift.type) !== DailyTaskType.day && { isHideNum: true }),
      handler: () =>
        void this.applyControllerFunc(ControllerConst.DailyTask, ProtoType.DAILY_REWARD_REQ, gift.id),
    } satisfies ActivePoint);
  }
}

/**
 * Progress is given only while it is short of the goal: 3 of 5 yields `cur` 3 and `needMax` 5,
 * while 5 of 5 yields neither. On the button, locked goes before done, and done before the label
 * for the place.
 */
function taskRow(row: DailyRow, { p, f }: DailyRecord): GoalItemData {
  const isLocked = AvatarUtil.getLv() < row.lv;
  const hasPlace = Number(row.linktype) === HAS_PLACE;
  const label = hasPlace ? GO : NOWHERE;
  return {
    title: row.name,
    note: trRich(POINTS, row.point),
    event: trRich(TASK, row.describe),
    ...(p < row.count && { cur: p, needMax: row.count }),
    btnLb: tr(isLocked ? LOCKED : f ? DONE : label),
    btnState: isLocked || !f,
    itemH: ROW_HEIGHT,
    // A task without a place ignores the tap, even when it is locked.
    callback: () => {
      if (!hasPlace) return;
      if (isLocked) toast(TOO_LOW, CultivationConfig.getBoundaryName(row.lv));
      else ViewMapUtils.jumpToDlg(row.link ?? 0);
    },
  };
}
