/*
 * Shows the prizes that wait, the multiplier in force with its remaining time, and a button that
 * takes everything at once. Each refresh derives all of it from the state; only the multiplier's
 * countdown changes the view in between.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { type FlatEvent, showReward } from './FlatEvent';

/** The peach tree, and the prizes that have gathered below it. */
export class FlatActView extends skinned(ActivityPage<FlatEvent>, 'FlatActViewSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    this.showTime(this.timeLb);
    this.tap(this.takeBtn, () => this.#take());
  }

  override refresh(): void {
    const { state, own } = this.event;
    const isOver = this.event.isEnd();
    this.mulLb.text = state.muls;
    setShown(this.mulGp, state.muls > 0 && !isOver);
    // When the time runs out the group is hidden at once, though `state.muls` may still hold the
    // multiplier.
    this.countdown(this.mulTimeLb, own.resTime, { onEnd: () => setShown(this.mulGp, false) });
    // `showReward` sorts a copy, so the order in the state stays as it was.
    this.prizeList.items = strToCommIconRenderData(showReward(state.rw));
    this.unripeLb.visible = state.rw.length === 0 && !isOver;
    this.takeBtn.setUsable(state.rw.length > 0);
    MCUtils.getInstance().setLight(this.takeBtn, state.rw.length > 0);
  }

  #take(): void {
    // With too little room in the bag no request is sent, and the prizes go on waiting.
    if (!GameUtils.isFullBag(this.event.state.rw)) void this.applyFunc(ProtoType.PEACH_TAKE_REQ);
  }
}
