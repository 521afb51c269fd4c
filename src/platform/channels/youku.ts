/*
 * Sets up a store channel by settings alone: loading texts stay quiet at login, and the stage is
 * not fitted.
 */
import { channel } from '../ChannelSettings';
import { storeRecord } from '../records';
import { SdkPlatform } from '../SdkPlatform';
import { loginPicture } from '../Splash';

export const youku = channel(SdkPlatform, {
  sdk: 'youkuGameSDK',
  isQuiet: 'atLogin',
  on: ['SHOWUSERAGREE_BTN', 'SHOWUSERAGREE'],
  pay: storeRecord,
  splash: loginPicture,
  fitsStage: false,
});
