/*
 * Shows what an advert earns and how many rewards are left, and collects one. The confirm button
 * takes one of two ways: a player who has recharged enough sends the request at once, while others
 * watch an advert first and the request follows when it has ended. The wording of the button and
 * the description follow the same model.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { deliverEarned } from '@/common/deliver';
import { whenOnline } from '@/common/whenOnline';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { QQSpringConst } from '@/game/module/welfare/qqspring/QQSpringConst';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import type { VideoRewardModel } from './VideoRewardModel';

const TITLE = 11791;
const DESCRIPTION = 11792;
const WATCH = 220;
const COLLECT = 13487;
const NONE_LEFT = 9173;

/** The kind of advert that the host plays for this reward. */
const ADVERT_KIND = 1;

/** Offers the reward for an advert. */
export class VideoRewardView extends skinned(ActivityPage<VideoRewardModel>, 'VideoRewardSkin') {
  override refresh(): void {
    const { event } = this;
    // The count can fall below zero when more is collected than the limit allows, so the text is
    // held at 0.
    this.desc.textFlow = describe(Math.max(0, event.getNum()), event.texts.param.threshold);
    this.confirmBtn.label = tr(event.isRecharged() ? COLLECT : WATCH);
    // Asked anew on each call, so the refusal follows the current count and not the one at the
    // last refresh.
    this.confirmBtn.setRefusal(() => (event.getNum() > 0 ? undefined : NONE_LEFT));
    this.list.show(event.getRewardList());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.confirmBtn, () => {
      if (this.event.isRecharged()) void this.applyFunc(ProtoType.WATCHREWARD_WATCH_REQ);
      else this.#watch();
    });
  }

  /** The reward that is still on its way may be the last. */
  #watch(): void {
    if (this.isAsking) return;
    const ended = () => whenOnline(() => this.#watched());
    void platform.fireEvent(FireEventType.REWARDED_VIDEO_AD, ended, this, ADVERT_KIND);
  }

  #watched(): void {
    // Both arguments are functions: the count of collected rewards is read, and the request sent,
    // when deliverEarned calls them.
    deliverEarned(
      () => this.event.state.t,
      () => this.applyFunc(ProtoType.WATCHREWARD_WATCH_REQ),
    );
    // Reported to the other activity without waiting for the reward's own request to be answered.
    void this.applyControllerFunc(ControllerConst.QQSpring, QQSpringConst.QQSPRING_WATCH_ADVERT);
  }
}

/** The lines after the second speak of the threshold. */
function describe(left: number, threshold: number): Rich {
  // A threshold of 0 means that recharging exempts nobody, so only the first two lines are kept.
  if (threshold) return trRich(DESCRIPTION, left, threshold);
  const lines = String(trRich(DESCRIPTION, left, '')).split(/\n|<br\s*\/?>/);
  return new Rich(lines.slice(0, 2).join(''));
}
