/*
 * Lists the achievements of one tab as goal rows and lets the player claim their rewards. Choosing
 * a tab stores it and calls refresh, which reads the list anew from the model and sets the marks
 * of the tabs. What a row offers depends on its state and on the platform: a plain claim, or an
 * advert with a link to claim without it. Both ways check the space in the bag before anything is
 * sent.
 */
import { AwardState } from '@/common/activity/AwardState';
import { watchAdvert } from '@/common/adverts';
import { ItemIds } from '@/common/config/ItemIds';
import { deliverEarned } from '@/common/deliver';
import type { GoalItemData } from '@/common/goal/GoalItem';
import { goalItem } from '@/common/goal/goals';
import { ItemUtils } from '@/common/ItemUtils';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { buttonEff } from '@/framework/effects/descriptors';
import { toNumber, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { AchievementType } from './AchievementConfig';
import type { AchievementModel } from './AchievementModel';
import type { Achievement } from './achievements';
import { LOG_LINE } from './FlyUpLogItem';

const TARGET = 305;
const PROGRESS = 306;
const CLAIM = 307;
const NO_SPACE = 3141;
const WITHOUT_ADVERT = 12401;
const BY_ADVERT = 12404;

const SCENE = 3;

const TABS = [
  [AchievementType.CULT, 302],
  [AchievementType.CAVE, 303],
  [AchievementType.EXP, 304],
] as const;

/** The achievements by what they are about. */
export class FlyUpBuildView extends skinned(BaseView<AchievementModel>, 'FlyUpBuildViewSkin') {
  #tab: (typeof TABS)[number][0] = AchievementType.CULT;

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.exp]);
    // Opening goes back to the first tab, whatever was chosen before.
    this.#select(AchievementType.CULT);
  }

  override refresh(): void {
    this.itemList.items = this.model.getAchievementList(this.#tab).map((entry) => this.#rowOf(entry));
    // The marks are set for every tab, since a reward may wait in one that isn't open.
    for (const [tab] of TABS) {
      const waits = this.model.getAchievementList(tab).some(({ state }) => state === AwardState.CAN_GET);
      this.tabList.setBtnEff(tab, undefined, buttonEff, waits);
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_flyupbuild');
    const names = TABS.map(([, textId]) => tr(textId));
    const keys = TABS.map(([tab]) => tab);
    this.tabList.initData(getTabListParam(names, keys, (tab) => this.#select(tab), TabBtnType.TAB_BTN2));
  }

  #select(tab: (typeof TABS)[number][0]): void {
    this.#tab = tab;
    this.tabList.setBtnSelected(tab);
    this.refresh();
    // Going back to the top belongs here and not in refresh, which also runs without a change of
    // tab and must not move the list under the player.
    this.itemScr.scrollY = 0;
  }

  #rowOf({ row, state, p, f }: Achievement): GoalItemData {
    // With a full bag no request goes out; hasSpace has already shown the toast.
    const claim = () => {
      if (hasSpace(row.reward1)) void this.applyFunc(ProtoType.ACHIEVE_REWARD_REQ, row.id);
    };
    const target = trRich(TARGET, row.task);
    // The progress shows for a display of 1 only, whether the column holds a number or a string; a
    // missing column gives NaN and so no progress.
    const progress = Number(row.display) === 1 ? `　${trRich(PROGRESS, p, row.complete)}` : '';
    const isTaken = state === AwardState.HAVE_GOT;
    const goal = goalItem({
      title: row.name,
      text: isTaken ? trRich(LOG_LINE, f, row.des) : new Rich(`${target}${progress}`),
      reward: row.reward1,
      state,
      claim,
      go: toNumber(row.go) ? () => ViewMapUtils.jumpToDlg(row.go!) : undefined,
    });
    // A row that isn't claimable, or is already taken, stays as goalItem built it.
    if (state !== AwardState.CAN_GET) return goal;
    // Where this function is enabled no advert is offered: the button itself claims, under another
    // label.
    if (platform.enableFunc(FunctionID.QQ_PROGRAM_ENTER)) return { ...goal, btnLb: tr(CLAIM) };
    return {
      ...goal,
      btnLb: tr(BY_ADVERT),
      // The button leads to the advert, while the link below it keeps the plain claim, so a player
      // who wants no advert still gets the reward.
      callback: () => this.#watch(row),
      link: { text: trRich(WITHOUT_ADVERT), callback: claim },
    };
  }

  /**
   * The space is checked before the advert starts, so that nobody watches one for a reward that
   * doesn't fit.
   */
  #watch({ id, reward1 }: Achievement['row']): void {
    // A claim that is on its way may be for the same achievement: then the advert would bring nothing.
    if (this.isAsking || !hasSpace(reward1)) return;
    watchAdvert(SCENE, (watched) => {
      // The first function looks the record up afresh on each call, because updateData replaces
      // achs as a whole; a record kept from before would never show the reward as taken.
      deliverEarned(
        () => Boolean(this.model.achs[id]?.w),
        () => this.applyFunc(ProtoType.ACHIEVE_ADVERTISE_REWARD_REQ, id, 1, Number(watched)),
      );
    });
  }
}

/** Whether the bag takes the reward; a toast says when it doesn't. */
function hasSpace(reward: string): boolean {
  const fits = ItemUtils.getIsHasSpace(toPairList(reward));
  if (!fits) toast(NO_SPACE);
  return fits;
}
