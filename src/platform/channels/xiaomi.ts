import { channel } from '../ChannelSettings';
import { renamed, storeRecord } from '../records';
import { SdkPlatform } from '../SdkPlatform';

export const xiaomi = channel(SdkPlatform, {
  sdk: '_voskGameSDK.miGameSDK',
  on: ['SHOWUSERAGREE', 'USER_POPUP'],
  forgetsConsent: '小米触发清理缓存',
  // The store does write the key without its last letter.
  pay: { ...renamed(storeRecord, { CpProductId: 'cpProductI' }), productName: 'order.orderName' },
  reports: { upgradeRole: 'upRole' },
  loginError: 13,
});
