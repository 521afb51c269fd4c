/*
 * Sets up a channel by settings alone, with two small event handlers that pass account changes and
 * repeated logins to the SDK.
 */
import { channel } from '../ChannelSettings';
import { renamed, storeRecord } from '../records';
import { SdkPlatform } from '../SdkPlatform';

/**
 * Takes chargeDesc out of the shared record, so this SDK is not sent that field.
 */
const { chargeDesc: _, ...pay } = renamed(storeRecord, { CpProductId: 'cpProductId' });

export const voskmar = channel(SdkPlatform, {
  sdk: 'zorbSDK',
  answers: 'promise',
  login: ['login'],
  on: ['ERROR102'],
  off: ['DISABLE_FIGHT_TEST', 'CHANGE_ACCOUNT'],
  byChannel: { 24: { on: ['TIPS_AGE'], off: ['SHARE'] } },
  pay,
  payCall: 'recharge',
  events: {
    CHANGEACCOUNT: (adapter) => adapter.switchAccount('changeAccount'),
    ERROR102: ({ sdk }) => {
      console.debug('触发顶号');
      sdk.call('repeatLogin');
    },
  },
});
