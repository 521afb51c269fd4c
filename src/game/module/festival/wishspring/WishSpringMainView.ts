/*
 * Marks the entry buttons of the fair with red points, which it works out anew on every refresh.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import type { WishEvent } from './WishEvent';
import { redEntries } from './wishRules';

/** The temple fair, from which all features of the event are reached. */
export class WishSpringMainView extends skinned(ActivityPage<WishEvent>, 'WishSpringMainViewSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    this.clip(this.effectGp, 'ghxc_mc_yhtx');
  }

  override refresh(): void {
    const red = redEntries(this.event);
    // Each name is both a key of redEntries and the start of a button's name: 'login' leads to
    // loginBtn.
    for (const entry of ['login', 'task', 'red', 'draw', 'exchange', 'game'] as const) {
      this[`${entry}Btn`].setRedPoint(Number(red[entry] && !this.event.isDark));
    }
  }
}
