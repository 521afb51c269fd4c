import { dayState } from '@/common/activity/signIn';
import { type DayOffer, type SignInContent, type SignInDay, SignInPanel } from '@/common/pages/SignInPanel';

/** Five days, of which only a past one counts as missed. */
export class SeasonSignInPanel extends SignInPanel {
  protected override offerOf(chosen: SignInDay, content: SignInContent): DayOffer {
    const { signIn, texts } = content;
    const isToday = chosen.day === signIn.ad && dayState(chosen.day, signIn) === 'missed';
    return isToday ? { text: texts.claim, isUsable: true } : super.offerOf(chosen, content);
  }
}
