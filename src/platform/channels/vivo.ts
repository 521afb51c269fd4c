import { channel } from '../ChannelSettings';
import { storeRecord } from '../records';
import { SdkPlatform } from '../SdkPlatform';

export const vivo = channel(SdkPlatform, {
  sdk: 'vivoGameSDK',
  on: ['SHOWUSERAGREE_BTN', 'SHOWUSERAGREE'],
  pay: storeRecord,
  // Nobody hears whether the player has shared, so no share is rewarded.
  events: { SHAREGAME: ({ sdk }) => sdk.ask('shareToArk') },
});
