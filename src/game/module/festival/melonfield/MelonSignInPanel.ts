import { SignInPanel } from '@/common/pages/SignInPanel';

/** The calendar with a light over the chosen day. */
export class MelonSignInPanel extends SignInPanel {
  protected override enterStage(): void {
    super.enterStage();
    this.clip(this.dayGp, 'gtyx_mc_bw', { blendMode: 'add', childIndex: 1 });
  }
}
