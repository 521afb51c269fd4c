/*
 * Shows the bracket of one group at a time, chosen by tab, with the time of the current stage.
 * Tabs, refreshes and a tick each second all end in `#showGroup`, which draws from the model, so
 * the chosen group is the only state kept here. The tree has to be built before that, which
 * happens once when the children are created.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { showTabs } from '@/common/tab/showTabs';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { openLog } from './openLog';
import { isGroupStage, matchState, positionInGroup } from './positions';
import { stageTime } from './stageTime';
import { type ChangeView, TimerState, WjbzStage } from './WjbzConst';
import type { WjbzModel } from './WjbzModel';

const GROUPS = [1, 2, 3, 4];
/** The name of a group has this id and its number. */
const GROUP_NAMES = 11599;
const MY_GROUP = 11692;
const NO_GROUP = 11642;
const FIGHT_RECORDS = 11592;
const CHEER_RECORDS = 11646;

/** The group games: four groups of eight, in three rounds. */
export class WjbzSelectionGameView extends skinned(BaseView<WjbzModel>, 'WjbzSelectionGameSkin') {
  #group = 1;

  /** Outside the group games all of them are over. */
  get #stage(): number {
    return isGroupStage(this.model.s) ? this.model.s : WjbzStage.finished;
  }

  override open(stage?: number, changeView?: ChangeView): void {
    super.open(stage, changeView);
    const names = GROUPS.map((group) => tr(GROUP_NAMES + group));
    // Tabs count from 0 and groups from 1.
    showTabs(this.tabList, names, 0, (tab) => this.#select(tab + 1));
    this.#select(1);
    // Needed without news from the server too: a match passes from cheering to fighting by the
    // clock alone.
    this.every(1000, () => this.#showGroup());
    this.tap(this.championBtn, () => changeView?.(ViewConst.WjbzChampionView));
  }

  override refresh(): void {
    const own = this.model.bracket?.groupOfPlayer(AvatarUtil.getAid());
    // Stage numbers fall as the rounds go on, so a stage below `groupFinal` means that the groups
    // are decided.
    this.championBtn.setUsable(this.model.s < WjbzStage.groupFinal);
    this.myGroupLb.textFlow = trRich(MY_GROUP, trRich(own ? GROUP_NAMES + own : NO_GROUP));
    this.#showGroup();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Three rounds take eight players to one winner; rows of 96 make the tree 768 high.
    this.tree.build(3, 96);
    this.tap(this.reportBtn, () => void this.#showFights());
    this.tap(this.cheerRecordBtn, () => openLog(CHEER_RECORDS, this.model.cheerRecords));
  }

  async #showFights(): Promise<void> {
    if (await this.answerTo(this.applyFunc(ProtoType.OVERLORD_ALL_FIGHT_REQ)))
      openLog(FIGHT_RECORDS, this.model.records);
  }

  #select(group: number): void {
    this.#group = group;
    this.#showGroup();
  }

  #showGroup(): void {
    this.timeLb.textFlow = stageTime(this.model, this.#stage);
    this.tree.show(this.model.bracket?.getSelectionGame(this.#group) ?? [], (node) => {
      const isCheering = this.model.getLeftCD(this.#stage).State === TimerState.cheering;
      // The tree numbers nodes from 1 within the group, while stages go by places in the whole
      // bracket: node 2 of group 3 is place 12.
      return matchState(positionInGroup(this.#group, node), this.#stage, isCheering);
    });
  }
}
