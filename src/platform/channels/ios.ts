import type { ChannelLogin } from '@/framework/loginState';
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import { is } from '../records';
import { ShellPlatform, type ShellSettings } from '../ShellPlatform';
import { tellShell, tellUser, testLogin } from '../shell';

const settings: ShellSettings = {
  on: ['LOADING_GIF'],
  off: ['CHANGE_ACCOUNT', 'IOS_DEMAND'],
  hasAccountPages: true,
  returnsAtLogout: true,
  // This app takes the price as it is.
  pay: {
    role: ({ role }) => role,
    productID: 'order.newCpProductId',
    productName: is('仙石'),
    amount: ({ order }) => Number(order.money),
    sign: 'reply.cpSign',
    notifyURL: 'reply.callbackURL',
    callbackinfo: 'reply.orderId',
    channelID: 'order.roleChannelId',
  },
  reports: { changeRole: 'loginRole' },
  messages: {
    GOTOURL: 'openUrl',
    JOINQQGROUP: 'joinQQGroup',
    GOTOGM: ['openServerCenterView', () => services.role.report()],
    GOTOUSERCENTER: 'showAccountCenter',
    GOTOBINGNAME: 'openRealNameView',
    GOTOBINDPHONE: 'openBindPhoneView',
  },
  splash: [
    { key: 'bgPath' },
    { key: 'logoPath', place: { y: 211 } },
    { key: 'zzPath', place: { bottom: 0 } },
  ],
  readLogin,
};

function readLogin(record: ChannelLogin): void {
  record.cp_ext = JSON.stringify({ test: 'test' });
}

export const ios = channel(ShellPlatform, {
  ...settings,
  events: { GAME_USER_INFO: (_, ...values) => tellUser(...values) },
  messages: { ...settings.messages, OPEN_AGREEMENT_TIP: 'openAgreementTip', PRIVACY: 'openPrivacy' },
  readLogin: (record) => {
    const { ageLevel } = record;
    if (ageLevel) services.gameCfg.agreementConfig = { visible: 1, ageLevel };
    readLogin(record);
  },
});

/** Signs the account of the test build in without asking the app. */
class TestPlatform extends ShellPlatform {
  override async loginSdk(): Promise<unknown> {
    this.showLoading(services.login.tr(3));
    const record = testLogin();
    this.isLogin = record !== undefined;
    return record ? this.signedIn(record) : this.refuseLogin();
  }

  override logout(): void {
    super.logout();
    void this.loginSdk();
  }

  /** The player plays on until the app signs him out. */
  override changeAccount(): void {
    tellShell('changeAccount');
  }
}

/** The test build: it has an account of its own, and shows what stores see on their server. */
export const iosOrvaneTest = channel(TestPlatform, {
  ...settings,
  review: { IOS_EXAMINE_VERIFY_SERVER: 'all', SERVICE_BTN: 'all' },
});
