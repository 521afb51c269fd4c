import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import { is, ownRecord } from '../records';
import { ShellPlatform } from '../ShellPlatform';
import { setting } from '../setting';
import { tellUser } from '../shell';

export const android = channel(ShellPlatform, {
  title: 'AndroidPlatform',
  off: ['DISABLE_FIGHT_TEST', 'CHANGE_ACCOUNT', 'IS_SUPPORT_DB_MESH'],
  byChannel: { 1: { on: ['SERVICE_BTN'] } },
  hasAccountPages: true,
  hasLoginButton: true,
  pay: {
    ...ownRecord,
    sociatylevel: is('0'),
    fortlevel: is('0'),
    petLevel: is('0'),
    productId: 'order.productId',
  },
  messages: {
    GOTOURL: 'openGmPage',
    GOTOGM: 'openGmPage',
    JOINQQGROUP: ['openGmPage', is('callJoinQQGroup')],
    GOTOUSERCENTER: 'goToUserCenter',
    GOTOBINGNAME: 'goToUserCenter',
    GOTOBINDPHONE: 'goToBindPhone',
    OPEN_AGREEMENT_TIP: 'openAgreementTip',
    PRIVACY: 'openPrivacy',
    TRACK_EVENT: ['trackEvent', (appsflyer, fireBase) => ({ appsflyer, fireBase })],
    ANDROID_INTENTURI: ['intentUri', () => setting('storeURL')],
    ANDROID_EXIT: 'exit',
  },
  handOffs: {
    SHAREGAME: ['facebookInvite', 'inviteCallback', () => '分享'],
    FACEBOOK_SHARE: ['facebookShare', 'shareCallback', () => setting('shareURL')],
    FACEBOOK_FANS_HOME: ['facebookFansHome', 'fansHomeCallback'],
    TRANSFERTOAPPSTORE: ['transferToAppStore', 'appStoreCallback'],
  },
  events: { GAME_USER_INFO: (_, ...values) => tellUser(...values) },
  questions: ['checkFromId'],
  callbacks: {
    getAgreementConfig: (text) => {
      if (text) services.gameCfg.agreementConfig = JSON.parse(text);
    },
  },
  readLogin: (record) => {
    if (record.cp_ext) record.cp_ext = JSON.stringify(record.cp_ext);
  },
});
