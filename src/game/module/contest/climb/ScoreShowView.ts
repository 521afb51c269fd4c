/*
 * Shows the player's points against the next goal, with one button to claim or look at rewards and
 * one to leave. A single getter works out the next reward from the model, and both drawing and
 * tapping read it, so a tap goes by the state of that moment and not by the one last drawn.
 * Claiming and leaving only send requests; the model is not changed here.
 */
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClimbConfig } from './ClimbConfig';
import type { ClimbModel } from './ClimbModel';

const BAG_FULL = 1697;
const REWARD = 10728;
const CLAIM = 10737;
const VIEW = 10739;
const LEAVE = 10742;
const LEAVE_AND_WAIT = 10744;
const REACHED = 10749;
const ON_THE_WAY = 10756;

/** The player's points with the next reward for them, and the way out of the tower. */
export class ScoreShowView extends skinned(BaseView<ClimbModel>, 'scoreShowSkin') {
  /** The reward that is next, or the last one when all are claimed. */
  get #next() {
    // Claimed rewards are only counted, which relies on their being claimed in order. With 2 of 5
    // taken the id is 3; with all 5 taken it stays 5 and isOver is true, so that there is still a
    // reward to show.
    const { takes, p } = this.model;
    const isOver = takes.length >= ClimbConfig.rewardlength;
    const id = isOver ? ClimbConfig.rewardlength : takes.length + 1;
    const { rank1: goal, items } = ClimbConfig.getRewardById(id);
    // Reaching the goal exactly is enough: 120 points claim a goal of 120, 119 do not.
    return { id, goal, items, isOver, isGetAward: !isOver && p >= goal };
  }

  override refresh(): void {
    const { goal, items, isOver, isGetAward } = this.#next;
    this.titleLb.textFlow = trRich(isGetAward ? REACHED : ON_THE_WAY, this.model.p, `/${goal}`);
    this.sBtn.label = tr(isGetAward ? CLAIM : VIEW);
    this.sBtn.look = isGetAward ? 'gold' : 'jade';
    setShown(this.sBtn, !isOver);
    setShown(this.gotImg, isOver);
    this.rewardTray.show(strToCommIconRenderData(items, false, true, true));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.nameLb.text = tr(REWARD);
    this.bBtn.label = tr(LEAVE);
    this.tap(this.sBtn, () => this.#claim());
    this.tap(this.bBtn, () => void this.#leave());
  }

  /**
   * Short of the goal it opens the list of rewards instead. Bag space is checked before the
   * request, so a full bag gets a toast and nothing is sent.
   */
  #claim(): void {
    const { id, goal, items, isGetAward } = this.#next;
    if (!isGetAward) App.ViewManager.open(ViewConst.ClimbScoreRankAwardView, `${this.model.p}/${goal}`);
    else if (!ItemUtils.getIsHasSpace(items)) toast(BAG_FULL);
    else this.applyFunc(ProtoType.CLIMB_POINTREWARD_REQ, id);
  }

  async #leave(): Promise<void> {
    const leaves = await confirm({
      contStr: trRich(LEAVE_AND_WAIT, ClimbConfig.getInitValue('awaitTime')),
    });
    // The tower may have closed before the answer.
    if (leaves && this.model.isLoadData) this.applyFunc(ProtoType.CLIMB_QUIT_REQ);
  }
}
