import { type SignInContent, SignInPanel } from '@/common/pages/SignInPanel';
import { tr } from '@/framework/tr';

/** The calendar that goes to the first day to claim at every change of its event. */
export class NydActSignInPanel extends SignInPanel {
  #hasChanged = false;

  eventChanged(): void {
    this.#hasChanged = true;
  }

  override show(content: SignInContent): void {
    const { signIn, texts, nextDay } = content;
    const moves = this.#hasChanged;
    this.#hasChanged = false;
    super.show(content);
    if (moves && nextDay) this.select(nextDay(signIn));
    if (signIn.logins.length) return;
    // Before the first sign-in no day is today, so none is missed or still to come.
    this.getBtn.label = tr(texts.claim);
    this.getBtn.setUsable(true);
    this.getBtn.enabled = false;
  }
}
