/*
 * Sets up a store channel wholly by settings on the shared SDK platform, and adds no behaviour of
 * its own.
 */
import { channel } from '../ChannelSettings';
import { storeRecord } from '../records';
import { SdkPlatform } from '../SdkPlatform';
import { loginPicture } from '../Splash';

export const meizu = channel(SdkPlatform, {
  sdk: 'meizuGameSDK',
  login: ['login', {}],
  on: ['SHOWUSERAGREE_BTN', 'SHOWUSERAGREE'],
  pay: storeRecord,
  events: { SHAREGAME: 'shareAtOnce' },
  splash: loginPicture,
});
