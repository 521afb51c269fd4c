/*
 * Sets up a store channel by settings alone; its payment record is the shared one with the key
 * CpProductId renamed to cpProductId.
 */
import { channel } from '../ChannelSettings';
import { renamed, storeRecord } from '../records';
import { SdkPlatform } from '../SdkPlatform';
import { loginPicture } from '../Splash';

export const voskel = channel(SdkPlatform, {
  sdk: 'voskelSDK',
  on: ['SHOWUSERAGREE_BTN', 'SHOWUSERAGREE'],
  review: { WEIXIN_EXAMINE_VERIFY_SERVER: 'all' },
  pay: renamed(storeRecord, { CpProductId: 'cpProductId' }),
  events: { SHAREGAME: 'shareAtOnce' },
  splash: loginPicture,
});
