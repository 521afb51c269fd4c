/*
 * Works with a web bridge that may run in a browser or in an app, and the mark it gives decides
 * how accounts are changed. Starting up asks for that mark, the real-name state and the bound
 * phone without waiting for the answers. A login can come from the SDK, from the page's loading
 * hook or from the bridge's account centre, and they all end in takeLogin.
 */
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import type { HostAnswer } from '../HostObject';
import { page } from '../page';
import { ownRecord } from '../records';
import { SdkPlatform } from '../SdkPlatform';

/** The maker's web bridge, in a browser or in a small app around the page, with an account centre of its own. */
class H5Platform extends SdkPlatform {
  /**
   * Keeps a repeated login from adding a second listener, which would handle one change of
   * accounts twice.
   */
  #hearsCentre = false;

  override init(): boolean {
    // The three answers arrive later, so the flags they set may still be unset when init returns.
    void this.checkRealNameAuth();
    void this.checkBindPhone();
    void this.isApp();
    return super.init();
  }

  async isApp(): Promise<void> {
    const { mark } = await this.sdk.ask('isApp', { appParam: { event: 0, fn: '', live: '' } });
    this.mark = Boolean(mark);
  }

  override loginSdk(): Promise<unknown> {
    // The flag stays down while the SDK is absent, so a later login can still add the listener.
    if (!this.#hearsCentre && this.sdk.exists) {
      this.#hearsCentre = true;
      this.sdk.call('on', 'flymeChangeAccount', (event: HostAnswer) => this.#hearCentre(event));
    }
    const login = super.loginSdk();
    // The hook brings just the record; code 0 makes it look like a good answer of the SDK.
    page.__loading?.(({ loginParams }) => this.takeLogin({ statusCode: 0, loginParams }));
    return login;
  }

  changeAccount(): void {
    // Inside the app the SDK switches accounts; in a browser the page is loaded anew.
    if (this.mark) this.switchAccount('changeAccountWithParams');
    else page.location?.reload();
  }

  override async checkRealNameAuth(): Promise<boolean> {
    const { age } = await this.sdk.ask('checkRealNameAuth');
    // A missing age becomes NaN, which isn't above 0, so no answer counts as not verified.
    this.isRealName = Number(age) > 0;
    return this.isRealName;
  }

  override async checkBindPhone(): Promise<boolean> {
    const { statusCode } = await this.sdk.ask('checkBindPhone');
    this.isBindPhone = statusCode === 1;
    return this.isBindPhone;
  }

  protected override paid({ statusCode }: HostAnswer): void {
    services.toast(statusCode === 0 ? '支付成功' : '支付未完成');
  }

  /** The player has changed accounts in the bridge's own centre, or wants to. */
  #hearCentre({ statusCode, loginParams }: HostAnswer): void {
    // Code 0 asks for a change of accounts, while code 4 already brings the new player's record,
    // so the old game is left before that login is taken.
    if (statusCode === 0) this.changeAccount();
    else if (statusCode === 4) {
      services.login.leave();
      page.showLogo?.();
      // Whatever login was under way is over.
      this.waitsForLogin = true;
      this.takeLogin({ statusCode: 0, loginParams });
    } else console.debug('用户切换失败');
  }
}

export const h5 = channel(H5Platform, {
  sdk: 'zorbSDK',
  answers: 'promise',
  login: ['login'],
  off: ['DISABLE_FIGHT_TEST', 'CHANGE_ACCOUNT'],
  hasAccountPages: true,
  pay: ownRecord,
  payCall: 'recharge',
  events: {
    CHANGEACCOUNT: 'changeAccount',
    GETPTID: async ({ sdk }) => (await sdk.ask('getPTID')).channelId,
    GETFROMID: async ({ sdk }) => (await sdk.ask('getFromID')).fromId,
    // Without an address the call goes out with no argument at all, not with an empty record.
    GOTOGM: ({ sdk }, url?: string) => void (url ? sdk.call('goToGM', { url }) : sdk.call('goToGM')),
    GOTOUSERCENTER: ({ sdk }) => void sdk.ask('goToUserCenter'),
    GOTOBINDPHONE: ({ sdk }) => void sdk.ask('goToBindPhone'),
  },
});
