/*
 * Shows the greeting, the reward and the opening time of the current round, which `currentRound`
 * picks from the table by the server's day and round. The first opening also sets `isJoin`, which
 * turns off the effect on the event's entry.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import type { OnlineGiftEvent } from './onlineGiftAct';
import { currentRound } from './rounds';

const GREETING = 12960;
const TIME_WHEN_SET = 12961;
const TIME = 12962;
/**
 * Length of the seconds part: "12:30:00" is cut by 3 characters to "12:30".
 */
const SECONDS = ':00'.length;

/** What the round at hand holds, and when it opens. */
export class OnlineGiftMainView extends skinned(ActivityPage<OnlineGiftEvent>, 'OnlineGiftMainViewSkin') {
  override open(): void {
    this.setResGp('release_1115');
    super.open();
    const { event } = this;
    if (event.own.isJoin) return;
    event.own.isJoin = true;
    // Without this, whoever shows the entry would not learn that `isJoin` has changed.
    event.notify();
  }

  override refresh(): void {
    const { state, texts } = this.event;
    // An empty table yields no round; then the time is blank.
    const { time = '', reward } = currentRound(texts.cost, state.ad, state.r) ?? {};
    this.greetingLb.textFlow = trRich(GREETING, texts.param.greeting);
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.timeLb.textFlow = trRich(state.s ? TIME_WHEN_SET : TIME, time.slice(0, -SECONDS));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.closeBtn, () => this.closeSelf());
  }
}
