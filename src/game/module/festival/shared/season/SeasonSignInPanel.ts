import { dayState } from '@/common/activity/signIn';
import { type SignInContent, SignInPanel } from '@/common/pages/SignInPanel';
import { tr } from '@/framework/tr';

/** Five days, of which only a past one counts as missed. */
export class SeasonSignInPanel extends SignInPanel {
  override show(content: SignInContent): void {
    super.show(content);
    const { signIn, texts } = content;
    const isToday = this.day === signIn.ad && dayState(this.day, signIn) === 'missed';
    if (!isToday) return;
    this.getBtn.label = tr(texts.claim);
    this.costIT.visible = false;
  }
}
