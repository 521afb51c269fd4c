import { type SignInContent, SignInPanel } from '@/common/pages/SignInPanel';
import { tr } from '@/framework/tr';

/** The calendar that goes to the first day to claim whenever one was taken or begins; other news leave the player's choice. */
export class NydActSignInPanel extends SignInPanel {
  #days: string | undefined;

  override show(content: SignInContent): void {
    const { signIn, texts, nextDay } = content;
    const days = JSON.stringify([signIn.logins, signIn.loginTake]);
    const moves = this.#days !== undefined && days !== this.#days;
    this.#days = days;
    super.show(content);
    if (moves && nextDay) this.turnTo(nextDay(signIn));
    if (signIn.logins.length) return;
    // Before the first sign-in no day is today, so none is missed or still to come.
    this.getBtn.label = tr(texts.claim);
    this.getBtn.setUsable(true);
    this.getBtn.enabled = false;
  }
}
