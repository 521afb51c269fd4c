import { dayState } from '@/common/activity/signIn';
import { type SignInContent, SignInPanel } from '@/common/pages/SignInPanel';
import { melonEvent } from './MelonEvent';

/** The calendar that goes back to the latest day which is not taken, once after each day that is. */
export class MelonSignInPanel extends SignInPanel {
  /** The next drawing is the first or follows a change of the event; no tap on a day has asked for it. */
  #mayChoose = true;

  eventChanged(): void {
    this.#mayChoose = true;
  }

  override show(content: SignInContent): void {
    const { own } = melonEvent();
    const chooses = this.#mayChoose && !own.gotState;
    this.#mayChoose = false;
    super.show(content);
    const open = content.days
      .filter(({ day }) => day <= this.day && dayState(day, content.signIn) !== 'claimed')
      .at(-1);
    if (!chooses || !open) return;
    own.gotState = true;
    this.turnTo(open.day);
  }

  protected override enterStage(): void {
    super.enterStage();
    this.clip(this.dayGp, 'gtyx_mc_bw', { blendMode: 'add', childIndex: 1 });
  }
}
