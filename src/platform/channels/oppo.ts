/*
 * Runs a store channel that can put a shortcut to the game on the desktop. The start and a
 * successful installation both ask the host about the shortcut, and the answer switches the
 * feature that offers it.
 */
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import { storeRecord } from '../records';
import { type Done, SdkPlatform } from '../SdkPlatform';

/** Knows besides whether the player has the game on his desktop. */
class OPPOPlatform extends SdkPlatform {
  override init(): boolean {
    // Not awaited, so the start goes on and the feature changes when the host answers.
    void this.#offerShortcut();
    return super.init();
  }

  async desktop(done?: Done, receiver?: unknown): Promise<void> {
    const { statusCode } = await this.sdk.ask('installShortcut');
    services.toast(statusCode === 0 ? '创建桌面图标成功' : '创建桌面图标异常');
    if (statusCode !== 0) return;
    void this.#offerShortcut();
    done?.call(receiver);
  }

  upLoadData(name: string): void {
    this.sdk.call('reportmonitorname', name);
    void this.sdk.ask('onReportMonitor');
  }

  /** Lets the host say whether there is still something to add. */
  async #offerShortcut(): Promise<void> {
    // Status 0 turns the offer on and another status turns it off, so an answer of 1 after the
    // installation ends it.
    const { statusCode } = await this.sdk.ask('isInstallShortcut');
    this.switchFeature('OPPO_DESKTOP', statusCode === 0);
  }
}

export const oppo = channel(OPPOPlatform, {
  sdk: 'oppoGameSDK',
  isQuiet: true,
  on: ['TIPS_AGE', 'SHOWUSERAGREE_BTN', 'SHOWUSERAGREE'],
  pay: storeRecord,
  events: { SHAREGAME: 'shareAtOnce', OPPO_DESKTOP: 'desktop', OPPO_DATA: 'upLoadData' },
  topBand: 100,
});
