/*
 * Describes the bilibili channel by settings alone, with SdkPlatform doing the work and one review
 * feature limited to iOS.
 */
import { channel } from '../ChannelSettings';
import { storeRecord } from '../records';
import { SdkPlatform } from '../SdkPlatform';

export const bilibili = channel(SdkPlatform, {
  sdk: 'bilibiliGameSDK',
  on: ['SHOWUSERAGREE_BTN', 'SHOWUSERAGREE'],
  review: { XUNLU_EXAMINE_VERIFY_SERVER: 'ios' },
  pay: storeRecord,
  events: { SHAREGAME: 'shareToArk' },
});
