import { dayState } from '@/common/activity/signIn';
import { type SignInContent, SignInPanel } from '@/common/pages/SignInPanel';
import { toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';

/** The calendar that numbers the chosen day in digits, and tells of a day to come what missing it would cost. */
export class WishSpringSignInPanel extends SignInPanel {
  override show(content: SignInContent): void {
    super.show(content);
    const { k, v } = toPair(content.days.find(({ day }) => day === this.day)?.price);
    this.dayLb.textFlow = trRich(content.texts.day, this.day);
    if (!k || dayState(this.day, content.signIn) !== 'toCome') return;
    this.costIT.visible = true;
    this.costIT.setPrice({ k, v });
  }
}
