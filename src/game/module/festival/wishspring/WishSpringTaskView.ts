/*
 * Shows the missions of the event in two tabs: the day tasks on a board of panels, the others in a
 * list. Refresh reads the server's records and sets panels, buttons, rows and tab effects from
 * them. Claims of both tabs go through #claim, and what may be claimed is decided by the shared
 * rules, so a button and its glow follow the same test.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { claimableFirst, wordedRow } from '@/common/activity/goalRows';
import { CommTaskItem, type CommTaskItemData } from '@/common/label/CommTaskItem';
import { RowsPanel } from '@/common/pages/RowsPanel';
import { showTabs } from '@/common/tab/showTabs';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { formatTextFlow } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { previewReward } from './previewReward';
import type { WishEvent } from './WishEvent';
import { type MissionRow, WishSpringConfig } from './WishSpringConfig';
import { WishSpringTaskPanel } from './WishSpringTaskPanel';
import { canClaimBig, canClaimMission, isTaskDay } from './wishRules';

const TEXTS = { claim: 13694, wait: 13695, below: 13696, reached: 13697 };
const TABS = ['每日心愿', '新春任务'];

/** The board of the day tasks with the big reward for all of them, and the list of the other missions. */
export class WishSpringTaskView extends skinned(ActivityPage<WishEvent>, 'WishSpringTaskViewSkin') {
  readonly list = this.listGp.addChild(new RowsPanel());
  /**
   * Panels stand in the order of dayList, and refresh finds them by the same index. The last one
   * has no next: of seven, index 6 gets false.
   */
  readonly panels = WishSpringConfig.dayList.map((row, index, { length }) =>
    this.panelGp.addChild(new WishSpringTaskPanel(index, row, index < length - 1)),
  );

  override open(): void {
    super.open();
    // The board is the skin's default state, '', and tab 1 is 'list'.
    const choose = (tab: number) => {
      this.currentState = tab ? 'list' : '';
    };
    showTabs(this.tabList, TABS, 0, choose, TabBtnType.TAB_BTN20);
    choose(0);
    // The task is looked up at the tap, not when the view opens, so after one claim has come
    // through the next tap takes the next task.
    this.tap(this.getBtn, () => this.#claim(this.#dayTaskToClaim));
    this.tap(this.bigBtn, () => {
      if (canClaimBig(this.event)) void this.applyFunc(ProtoType.CHUNJIE_BIGREWARD_REQ);
      else previewReward(WishSpringConfig.getInitValue('bigReward'));
    });
  }

  override refresh(): void {
    const { event } = this;
    const { dayList, mission } = WishSpringConfig;
    // Compares the row objects themselves, not their ids, so it counts on where() handing out the
    // same objects that rows holds.
    const others = mission.rows.filter((row) => !dayList.includes(row));
    const runs = !event.isEnd();
    const hasDayTask = this.#dayTaskToClaim !== undefined;
    for (const [index, { id }] of dayList.entries()) {
      // A mission without a record gets an empty one, which the panel shows as progress 0 and not
      // taken.
      this.panels[index]?.setData(event.state.missions[id] ?? {}, isTaskDay(event, index));
    }
    this.getBtn.setUsable(hasDayTask);
    // The light also needs the event to be running, whereas the button's usable state above
    // depends on the task alone.
    MCUtils.getInstance().setLight(this.getBtn, runs && hasDayTask);
    this.bigBtn.setRedPoint(Number(canClaimBig(event)));
    this.bigGotImg.visible = Boolean(event.state.big);
    this.list.show({ cell: CommTaskItem, rows: claimableFirst(others.map((row) => this.#rowOf(row))) });
    this.tabList.setBtnEff(0, null, fatxan_mc_txtx, runs && (hasDayTask || canClaimBig(event)));
    this.tabList.setBtnEff(
      1,
      null,
      fatxan_mc_txtx,
      runs && others.some((row) => canClaimMission(event, row)),
    );
  }

  /**
   * The first claimable row in the order of the table, or undefined if there is none, which #claim
   * ignores.
   */
  get #dayTaskToClaim(): MissionRow | undefined {
    return WishSpringConfig.dayList.find((row) => canClaimMission(this.event, row));
  }

  #claim(mission: MissionRow | undefined): void {
    if (mission) void this.applyFunc(ProtoType.CHUNJIE_MISSIONREWARD_REQ, mission.id);
  }

  #rowOf(mission: MissionRow): CommTaskItemData {
    const { p = 0, f, g } = this.event.state.missions[mission.id] ?? {};
    const need = toNumber(mission.count);
    // Whether the goal is reached comes from the record's f, not from comparing the numbers. Only
    // the text is capped: 12 of 10 reads as 10 of 10, while have stays 12.
    return wordedRow(TEXTS, {
      text: formatTextFlow(mission.describe, need),
      reward: mission.reward,
      need,
      have: p,
      progress: trRich(f ? TEXTS.reached : TEXTS.below, Math.min(p, need), need),
      isReached: Boolean(f),
      isClaimed: Boolean(g),
      glows: !this.event.isEnd(),
      claim: () => this.#claim(mission),
    });
  }
}
