/*
 * Runs the channels of one mini-game host on top of the shared mini-game platform. Game events
 * reach the methods through the events table of the settings, and the methods turn them into calls
 * of the host or of the SDK, mostly with a callback of the game to be called on success. Channel
 * 42 gets some extras: an activity switched on at the start, feedback sent to a web service, and
 * the player's strength stored with the host at a level-up.
 */
import { loginState } from '@/framework/loginState';
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import { MiniGamePlatform } from '../MiniGamePlatform';
import type { ReportKind } from '../PlatformAdapter';
import { storeRecord } from '../records';
import type { Done } from '../SdkPlatform';
import { setting, videoUnit } from '../setting';

/** The channel of the family with the host's perks, a feedback service and a ranking in the host's cloud. */
const WITH_PERKS = '42';
const COLOR_SIGN = 'scope.recentColorSign';

class QqxcxPlatform extends MiniGamePlatform {
  override init(): boolean {
    const showShareItems = ['qq', 'qzone', 'wechatFriends', 'wechatMoment'];
    void this.host.ask('showShareMenu', { showShareItems });
    this.sdk.call('share', { imageUrl: setting('shareImage') });
    // The host may give nothing back here. The empty record then leaves AppPlatform undefined, and
    // the activity stays as the settings have it.
    const { AppPlatform } = (this.host.call('getSystemInfoSync') ?? {}) as { AppPlatform?: string };
    if (AppPlatform === 'qq' && this.isChannel(WITH_PERKS)) this.switchFeature('QQ_ACTIVITY_CTRL', true);
    return super.init();
  }

  createVideoAd(done: Done, receiver: unknown): void {
    void this.askFor('createVideoAd', done, receiver, videoUnit());
  }

  override hasAdverts(): boolean {
    return true;
  }

  override qqCreateVideoAd(done: (watched: boolean) => void, receiver: unknown, unitId: string): void {
    // The arrow function binds the receiver and the value true itself, so askFor gets no receiver.
    // The unit is the caller's, where createVideoAd takes it from videoUnit.
    void this.askFor('createVideoAd', () => done.call(receiver, true), undefined, unitId);
  }

  addDestop(done: Done, receiver: unknown): void {
    void this.askFor('saveDesktop', done, receiver);
  }

  async addSubscibe(done: Done, receiver: unknown): Promise<void> {
    const { statusCode } = await this.sdk.ask('subscribeMsg');
    // Status 0 and status 1 both count as done. With another status the game hears nothing.
    if (statusCode === 0 || statusCode === 1) done.call(receiver);
  }

  /** Puts the game among the host's colour signs, for which the player has to allow it once. */
  async addColorSign(done: Done, receiver: unknown): Promise<void> {
    // There are three cases: true calls done at once, undefined leads to a first request, and
    // false leads to the host's settings, where the player can change his mind.
    const isAllowed = await this.#mayAddSign('getSetting');
    if (isAllowed) done.call(receiver);
    else if (isAllowed === undefined) {
      const { failed } = await this.host.ask('authorize', { scope: COLOR_SIGN });
      if (failed) return;
      // The setting is read again after the request, and the sign is added when it is true by
      // then. askFor is given done to call, so it must not be called here as well.
      const isAdded =
        (await this.#mayAddSign('getSetting')) && (await this.askFor('addRecentColorSign', done, receiver));
      if (!isAdded) services.toast('请点击允许');
    } else if (await this.#mayAddSign('openSetting')) done.call(receiver);
    else services.toast('请勾选彩签');
  }

  feedbackAdvise(contact: number | string, content: string): void {
    // Feedback on other channels is dropped without a word to the caller.
    if (!this.isChannel(WITH_PERKS)) return;
    const { roleName, serverName } = services.role.report();
    void this.host.ask('request', {
      url: `${setting('feedbackURL')}/api/v2/feedback`,
      method: 'POST',
      header: { 'content-type': 'application/x-www-form-urlencoded' },
      data: {
        appid: setting('feedbackAppId'),
        openid: loginState.sdkData.userId,
        content,
        qq: String(contact),
        role: roleName,
        server_name: serverName,
      },
    });
  }

  shareGame(done: Done, receiver: unknown): void {
    this.startShare(done, receiver);
    this.sdk.call('shareToArk', {
      title: setting('shareTitle'),
      imageUrl: setting('shareImage'),
      query: `key=${loginState.accountData.account}`,
    });
  }

  qqRedEnvelopesAct(): void {
    void this.host.ask('openActivity', { url: setting('festivalURL') });
  }

  protected override reportRole(kind: ReportKind, role: Record<string, unknown>): void {
    super.reportRole(kind, role);
    // The general report has gone out by now for all kinds; what follows is for a level-up on
    // channel 42.
    if (kind !== 'upgradeRole' || !this.isChannel(WITH_PERKS)) return;
    const KVDataList = [{ key: 'date', value: String(role.fighting) }];
    void this.host.ask('setUserCloudStorage', { KVDataList });
  }

  /** Undefined when the player was never asked. */
  async #mayAddSign(call: 'getSetting' | 'openSetting'): Promise<boolean | undefined> {
    // An answer without authSetting gives undefined too, the same as for a player who was never
    // asked.
    const { authSetting } = await this.host.ask(call);
    return (authSetting as Record<string, boolean> | undefined)?.[COLOR_SIGN];
  }
}

/**
 * The settings of channel 42 go on top of the common ones: SHOWUSERAGREE_BTN is on for the family
 * and off there.
 */
export const qqxcx = channel(QqxcxPlatform, {
  sdk: 'qqGameSDK',
  host: 'qq',
  on: ['SHOWUSERAGREE_BTN', 'SHOWUSERAGREE', 'USER_POPUP'],
  onIos: ['WEIXIN_NO_SHOW_BEFORE_LV8'],
  byChannel: {
    [WITH_PERKS]: {
      on: ['TIPS_AGE', 'SEND_OPENID', 'SHARE', 'IS_ATTENTION', 'QQ_SPRING_ACT'],
      off: ['QQ_PROGRAM_ENTER', 'SHOWUSERAGREE_BTN'],
      forgetsConsent: '触发清理缓存',
    },
  },
  review: { EXAMINE_PAY: 'ios', XUNLU_EXAMINE_VERIFY_SERVER: 'ios' },
  pay: { ...storeRecord, goodsIdentifier: 'order.goodsldentifier' },
  payCall: 'recharge',
  events: {
    CREATE_VIDEOAD: 'createVideoAd',
    ADD_COLOR_SIGN: 'addColorSign',
    ADD_DESKTOP: 'addDestop',
    ADD_SUBSCIBE: 'addSubscibe',
    FEEDBACK_ADVISE: 'feedbackAdvise',
    SHAREGAME: 'shareGame',
    QQ_RED_ENVELOPES_ACT: 'qqRedEnvelopesAct',
  },
});
