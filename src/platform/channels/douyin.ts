/*
 * Adds a contact button and the clearing of the cache to the mini-game base.
 */
import { channel } from '../ChannelSettings';
import { MiniGamePlatform } from '../MiniGamePlatform';
import { storeRecord } from '../records';

class DouyinPlatform extends MiniGamePlatform {
  /**
   * The button is made inside the callback, so toggleContactButton decides when.
   */
  kefu(): void {
    this.toggleContactButton(() => this.sdk.call('createContactButton', {}));
  }

  clearCache(): void {
    // Not awaited: the caller goes on before the clearing has ended.
    void this.endAfterClearing();
  }
}

export const douyin = channel(DouyinPlatform, {
  sdk: 'ttGameSDK',
  host: 'tt',
  on: ['TT_KEFU', 'TT_VEDIO'],
  review: { XUNLU_EXAMINE_VERIFY_SERVER: 'all', WEIXIN_EXAMINE_VERIFY_SERVER: 'ios' },
  pay: storeRecord,
  events: { SHAREGAME: 'shareToArk', TT_KEFU: 'kefu' },
});
