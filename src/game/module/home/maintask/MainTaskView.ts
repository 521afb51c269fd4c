/*
 * Shows the quest one chapter at a time, with a tab for each chapter. The chapter on show is held
 * in #chapter: open sets it, a tap on an unlocked tab changes it, and refresh draws the title,
 * rewards, tasks and tab marks from it and the model. Claims go out as requests and nothing here
 * writes to the model, so their outcome shows with the next refresh.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { goalItem } from '@/common/goal/goals';
import { CommTabList } from '@/common/tab/CommTabList';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Ease } from '@/engine/motion/Ease';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { toHtmlStr } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { byItself } from '@/framework/module/byItself';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { DailyTaskConfig } from '@/game/module/home/dailytask/DailyTaskConfig';
import type { MainTaskModel, Task } from './MainTaskModel';
import { progressText } from './progressText';

const CHAPTER = 1750;
const LOCKED = 11249;
const FINISHED = 13159;

const DONE = 0x2ba532;
/**
 * The colour of the count of finished tasks: 2 of 3 is short, 3 of 3 is full.
 */
const COUNT = { short: Palette.red, full: Palette.brown };

/** A task of this kind is done by looking at an event, which the server must hear of. */
const LOOK_AT_EVENT = 420;

/** The tasks can be read after a third of the time in which they appear. */
const OPENING = [
  ['backImg', { alpha: 0 }, [400, { alpha: 1 }]],
  ['frameImg', { alpha: 0, scaleY: 0 }, 400, [530, { alpha: 1, scaleY: 1 }]],
  ['bodyGp', { alpha: 0 }, 930, [660, { alpha: 1 }, Ease.quartOut]],
] as const satisfies KeyframeRow[];

/** The chapters of the main quest, with the tasks and rewards of one of them. */
export class MainTaskView extends skinned(BaseView<MainTaskModel>, 'MainTaskSkin') {
  readonly #tabs = new CommTabList();
  #chapter = 0;

  override open(): void {
    super.open();
    // A task to claim in chapter 1 opens that chapter even when the quest is already at chapter 2.
    // Without a task at hand it is the model's own chapter. This comes before the tabs are built,
    // since they select and scroll to it.
    this.#chapter = this.model.getCurVo()?.row.chapter ?? this.model.c;
    this.#buildTabs();
    const opening = playKeyframes(this, OPENING);
    // The view owns the animation, so that it does not run on after the screen is gone.
    this.own(() => opening.stop());
    strayTaps.screenOpened(this.bodyGp);
  }

  override close(): void {
    super.close();
    this.#tabs.release();
  }

  override refresh(): void {
    const { model } = this;
    const chapter = this.#chapter;
    // The last claim can end the quest while the screen is open. Then it closes and draws nothing
    // more.
    if (model.f) {
      this.closeSelf();
      return;
    }
    const [done, all] = [model.getCompleteTaskNum(chapter), DailyTaskConfig.getTaskList(chapter).length];
    const color = done < all ? COUNT.short : COUNT.full;
    this.titleLb.textFlow = trRich(FINISHED, toHtmlStr(done, { color }), all);
    this.rewardList.items = strToCommIconRenderData(DailyTaskConfig.main.get(chapter)?.reward);
    const isReceived = model.isReceiveChapterReward(chapter);
    this.okImg.visible = isReceived;
    this.receiveBtn.visible = !isReceived;
    // It is enough that the tasks are finished: isChapterDone looks at f alone, so their own
    // rewards may still be unclaimed.
    this.receiveBtn.setUsable(model.isChapterDone(chapter));
    this.itemList.items = model.getTaskList(chapter).map((task) => this.#rowOf(task));
    for (const id of this.#tabs.views) {
      // An unlock level of 5 locks the tab at level 4 and frees it at 5. A chapter without one
      // counts as 0.
      this.#tabs.setBtnLock(id, (DailyTaskConfig.main.get(id)?.unlock ?? 0) > AvatarUtil.getLv());
      // The effect marks a tab for a task to claim as well as for the chapter's own reward.
      this.#tabs.setBtnEff(id, undefined, jyan_mc_tx, model.isChapterEff(Number(id)));
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_mainTask');
    this.tap(this.receiveBtn, () => {
      void this.applyFunc(ProtoType.MISSION_CHAPTER_REWARD_REQ, this.#chapter);
    });
    for (const part of [this.closeBtn, this.rect]) this.tap(part, () => this.closeSelf());
  }

  #buildTabs(): void {
    const chapters = DailyTaskConfig.main.entries;
    this.#tabs.initData({
      list: this.iconList,
      names: chapters.map(([number]) => tr(CHAPTER, NumberToChinese(Number(number)))),
      views: chapters.map(([number]) => Number(number)),
      onSelect: (chapter) => this.#select(chapter),
    });
    this.#tabs.setBtnSelected(this.#chapter);
    // The layout must be done first, as the next line reads where the tab of the chapter stands.
    this.iconScr.validateNow();
    this.iconScr.scrollX = this.iconList.placeOf(this.#tabs.views.indexOf(this.#chapter)).x;
  }

  /**
   * A locked chapter only brings a message with the realm it needs. The method returns before
   * #chapter changes, so the chapter on show stays. Otherwise #chapter must be set before refresh,
   * which draws from it.
   */
  #select(chapter: number): void {
    const { unlock = 0 } = DailyTaskConfig.main.get(chapter) ?? {};
    if (unlock > AvatarUtil.getLv()) {
      toast(LOCKED, CultivationConfig.getBoundaryName(unlock));
      return;
    }
    this.#chapter = chapter;
    this.#tabs.setBtnSelected(chapter);
    // Another chapter starts at its top. This is not in refresh, which also runs when the same
    // chapter gets new data.
    this.itemScr.scrollY = 0;
    this.refresh();
  }

  #rowOf(task: Task) {
    const { row, state } = task;
    return goalItem({
      title: row.name,
      text: progressText(task, DONE),
      reward: row.point,
      state,
      // This sends the id of a task, while the button for the chapter reward sends the number of
      // the chapter; they are two different requests.
      claim: () => void this.applyFunc(ProtoType.MISSION_CLAIM_REWARD_REQ, row.id),
      go: () => this.#go(row),
    });
  }

  #go({ mode, target, link, finger }: Task['row']): void {
    // The table may hold mode as text, hence Number. The request is not waited for, so the jump
    // follows at once.
    if (Number(mode) === LOOK_AT_EVENT) void byItself(() => this.applyFunc(ProtoType.ACT_VIEW_REQ, target));
    ViewMapUtils.jumpToDlg(link);
    // The finger comes after the jump, as it points at something on the way that the jump opens.
    if (finger) services.guide.point(finger);
  }
}
