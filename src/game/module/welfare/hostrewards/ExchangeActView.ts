/*
 * Sends a typed gift code through the Setting controller, and shows the rewards of the event it
 * belongs to.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';

/** Takes a gift code, as the settings do while this event runs. */
export class ExchangeActView extends skinned(ActivityPage, 'ExchangeActSkin') {
  override open(): void {
    super.open();
    this.tap(this.codeBtn, () => void this.#redeem());
  }

  override refresh(): void {
    this.rewardRow.show(this.event.actData?.getRewards() ?? []);
  }

  async #redeem(): Promise<void> {
    const code = this.codeInput.text.trim();
    // Blanks alone count as no code: the prompt is repeated as a toast and nothing is sent.
    if (!code) {
      services.toast(this.codeInput.prompt);
      return;
    }
    const answer = await this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_CDKEY_REQ, code);
    // The field is emptied only if it still holds the code that was sent, so one typed during the
    // wait survives.
    if (answer?.ok && this.isShow() && this.codeInput.text.trim() === code) this.codeInput.text = '';
  }
}
