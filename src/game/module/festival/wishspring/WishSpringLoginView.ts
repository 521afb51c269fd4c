/*
 * Shows the sign-in calendar of the event. Each refresh hands the panel the days, the state and
 * two callbacks, and the panel calls these back with a day to claim or catch up, which go out as
 * requests. The view keeps no state of its own besides the panel.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { todayOrShown } from '@/common/activity/signIn';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { signInDays } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { WishEvent } from './WishEvent';
import { WishSpringConfig } from './WishSpringConfig';
import { WishSpringSignInPanel } from './WishSpringSignInPanel';
import { MAX_DAY } from './wishRules';

const TEXTS = { day: 13683, heading: 13684, claim: 13685, toCome: 13686, catchUp: 13687 };

/** The seven days of the sign-in, in falling snow. */
export class WishSpringLoginView extends skinned(ActivityPage<WishEvent>, 'WishSpringLoginViewSkin') {
  /**
   * Made once with the view; refresh only gives it new content.
   */
  readonly panel = this.bodyGp.addChild(new WishSpringSignInPanel());

  override open(): void {
    super.open();
    for (const group of [this.effectGp0, this.effectGp1, this.effectGp2]) this.clip(group, 'wnyd_mc_xue');
  }

  /**
   * Rows of the table outside 1 to MAX_DAY are dropped, so a day 0 would not appear.
   */
  override refresh(): void {
    const { event } = this;
    const { nowDay, logins, loginTake } = event.state;
    this.panel.show({
      // The end puts the glows out; whether a tap comes too late is left to the server.
      event: { isEnd: (isTap) => !isTap && event.isEnd() },
      signIn: { ad: nowDay, logins, loginTake },
      days: signInDays(WishSpringConfig.sign.rows).filter(({ day }) => day >= 1 && day <= MAX_DAY),
      texts: TEXTS,
      nextDay: todayOrShown,
      claim: (day) => this.applyFunc(ProtoType.CHUNJIE_LOGINTAKE_REQ, day),
      catchUp: (day) => this.applyFunc(ProtoType.CHUNJIE_RETROACTIVE_REQ, day),
    });
  }
}
