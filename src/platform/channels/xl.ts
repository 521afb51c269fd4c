/*
 * Runs a family of mini-game channels behind one SDK, whose sdkInterface says which services it
 * offers. The channel number picks the differences: when payments open, which video unit is shown,
 * and when the player is asked to authorize. Game events arrive through the events table of the
 * settings, and results of the SDK come back through functions that the class puts on the SDK's
 * members. Those have to be in place before the call that they answer. The friend panel, the
 * payment state and the invite callback live as long as the adapter.
 */
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import { FriendPanel } from '../FriendPanel';
import { type HostAnswer, HostObject } from '../HostObject';
import type { AccountReply } from '../HTTP1';
import type { ReportKind } from '../PlatformAdapter';
import { RecordConst } from '../RecordConst';
import { type Order, type OrderResult, pushedRole } from '../records';
import type { Done } from '../SdkPlatform';
import { videoUnit } from '../setting';
import { WeixinPlatform } from '../WeixinPlatform';
import { wxRecord } from './wx';

/** The SDK's numbers for how far a start has come. */
const POINTS: Readonly<Record<number, number>> = {
  [RecordConst.PAGE_START]: 10000,
  [RecordConst.MAIN_START]: 20000,
  [RecordConst.THEME_LOAD_START]: 25000,
  [RecordConst.SDK_LOGIN_START]: 30000,
  [RecordConst.SDK_LOGIN_RES]: 30001,
  [RecordConst.SDK_LOGIN_FINISH]: 40000,
  [RecordConst.ACCOUNT_LOGIN_START]: 50000,
  [RecordConst.ACCOUNT_LOGIN_RES]: 60000,
  [RecordConst.OPEN_CREATE]: 70000,
  [RecordConst.SERVER_VIEW_OPEN]: 75000,
  [RecordConst.START_GAME_BUTTON]: 80000,
  [RecordConst.START_CONNECT_SERVER]: 90100,
  [RecordConst.ENTER_CREATE]: 90200,
  [RecordConst.AVATARL_LOAD_REQ]: 90300,
  [RecordConst.PROTOCOL_PRE_LOAD_FINISH]: 90400,
  [RecordConst.ENTER_HOME]: 90500,
};

/** Channels of the family with an oddity of their own. */
const READY_AT_ONCE = '4';
/**
 * Refuses payments until the SDK has called onSdkCanPay.
 */
const PAYS_LATER = '20';
/**
 * Asks for authorization at the start and again when a role is created or changed.
 */
const ASKS_AT_LOGIN = '17';
/**
 * A list with spaces between the numbers: channel 20 is in it, channel 63 is not. These channels
 * take the unit of a rewarded video from the scene.
 */
const HAS_EVENT_VIDEOS = '4 20 30 34';
/**
 * Takes the scene's unit for videos opened by a screen, in place of the unit that the screen
 * passes.
 */
const HAS_SCREEN_VIDEOS = '63';

const CONTACT_BUTTON = {
  type: 'text',
  text: '前往客服',
  style: {
    ...{ left: 20, top: 40, width: 150, height: 50, lineHeight: 50, fontSize: 16, textAlign: 'center' },
    ...{ backgroundColor: '#000', textColor: '#ffffff' },
    ...{ borderRadius: 4, borderColor: '#ffffff', borderWidth: 1 },
  },
};

/** A family of mini-game channels behind one SDK, which says itself what it offers. */
class XlPlatform extends WeixinPlatform {
  readonly #friends = new FriendPanel();
  /**
   * Turns true when the SDK calls onSdkCanPay, and nothing here sets it back.
   */
  #mayPay = false;
  /** Whom to tell of an invited friend. The host calls each function that it was ever given, so it gets one. */
  #invited: (() => void) | undefined;

  override init(): boolean {
    // Comes first, so that the switches below are set on top of what the shared start does. Its
    // result is not used.
    super.init();
    if (this.#offers('share')) this.switchFeature('SHARE', true);
    this.#useVideos();
    this.#askAtLogin();
    return true;
  }

  override pay(reply: AccountReply<OrderResult>, order: Order): Promise<boolean> {
    if (!this.isChannel(PAYS_LATER) || this.#mayPay) return super.pay(reply, order);
    services.toast('当前渠道暂不支持充值');
    // True stands for a payment whose end the player has been told of, which the toast has just
    // done.
    return Promise.resolve(true);
  }

  newHandRecord(point: number): void {
    if (!this.#offers('dataPlacement')) return;
    // A point without a number still goes out, with an empty record: ENTER_HOME sends 90500,
    // CONNECT_SERVER_SUCCESS sends no action.
    const action = POINTS[point];
    this.sdk.call('dataPlacement', action === undefined ? {} : { action });
  }

  rewardedVideoAd(done: Done, receiver: unknown, scene: number): void {
    // On channel 20, scene 1 shows the unit that videoUnit gives for 1. On channel 1 the unit
    // stays undefined, and the SDK is called without one.
    const unit = this.isChannel(HAS_EVENT_VIDEOS) ? videoUnit(scene) : undefined;
    this.#showVideo(() => done.call(receiver), unit);
  }

  override hasAdverts(): boolean {
    return this.#offers('videoad');
  }

  override qqCreateVideoAd(
    done: (watched: boolean) => void,
    receiver: unknown,
    unitId: string,
    scene: number,
  ): void {
    const unit = this.isChannel(HAS_SCREEN_VIDEOS) ? videoUnit(scene) : unitId;
    this.#showVideo(() => done.call(receiver, true), unit);
  }

  /** Shows the player's friends on the invite screen, and tells when one was invited. */
  openShareToFriend(places: unknown, done: Done, receiver: unknown): void {
    this.#friends.open(places, this.adapterTop);
    const { members } = this.host;
    // The host need not have this function, so it is looked up before the call.
    if (members.setMessageToFriendQuery) {
      this.host.call('setMessageToFriendQuery', { shareMessageToFriendScene: 1 });
    }
    // True when the host has its function already, or has no way to take one. It must be worked
    // out before the next line sets #invited, or the first opening would never register.
    const isHeard = this.#invited || !members.onShareMessageToFriend;
    this.#invited = () => done.call(receiver);
    if (isHeard) return;
    // Reads #invited at the time of the invitation, so a later opening of the screen replaces whom
    // to tell without a second registration.
    this.host.call('onShareMessageToFriend', ({ success }: { success?: boolean }) => {
      if (success) this.#invited?.();
    });
  }

  closeShareToFriend(): void {
    this.#friends.close();
  }

  changeShareToFriend(): void {
    this.#friends.post({ from_type: 'changeFriendList' });
  }

  shareShareToFriend(index: number): void {
    this.#friends.post({ from_type: 'shareToFriend', index });
  }

  async wxSubscribeMsg(templateId: string, done: Done, receiver: unknown): Promise<void> {
    const answer = await this.host.ask('requestSubscribeMessage', { tmplIds: [templateId] });
    // The answer holds the player's choice under the id of the template. Done is called either
    // way, with true for a consent and false for anything else.
    done.call(receiver, answer[templateId] === 'accept');
  }

  async checkWord(done: Done, content: string, scene: number): Promise<void> {
    const { statusCode } = await this.sdk.ask('msgSecCheck', { content, scene });
    // Done is called without a receiver here, and a refused text leaves it uncalled.
    if (statusCode === 0) done();
    else services.toast('内容含有敏感词');
  }

  ContactButton(): void {
    this.toggleContactButton(() => new HostObject('tt').call('createContactButton', CONTACT_BUTTON));
  }

  protected override isReady(): boolean {
    // Channel 4 counts as ready without waiting for what the shared check wants.
    return super.isReady() || this.isChannel(READY_AT_ONCE);
  }

  protected override reportRole(kind: ReportKind, role: Record<string, unknown>): void {
    if (kind !== 'upgradeRole') this.#askAtLogin();
    if (this.isChannel(PAYS_LATER)) {
      // Set before the report goes out, so the SDK finds the function even if it calls it in
      // answer to the report.
      this.sdk.members.onSdkCanPay = () => {
        this.#mayPay = true;
      };
    }
    super.reportRole(kind, role);
    // The SDK's services are looked at once more here, as it may have named them after the start.
    if (kind !== 'createRole') this.#useVideos();
  }

  #offers(service: 'share' | 'videoad' | 'dataPlacement'): boolean {
    // Read anew at each question, because sdkInterface may appear or change while the game runs.
    // Without it no service counts as offered.
    const { sdkInterface } = this.sdk.members as { sdkInterface?: Record<string, boolean> };
    return Boolean(sdkInterface?.[service]);
  }

  #useVideos(): void {
    if (this.hasAdverts()) this.switchFeature('VIDEO_BTN', false);
  }

  #askAtLogin(): void {
    if (this.isChannel(ASKS_AT_LOGIN)) void this.askUnlessAuthorized('LOGIN_AUTHORIZATION');
  }

  #showVideo(watched: () => void, unit: string | undefined): void {
    // Replaced before each showing, so a result goes to the latest request. A status other than 0
    // gives no reward and no message.
    this.sdk.members.onRideoAdCallback = ({ statusCode }: HostAnswer) => {
      if (statusCode === 0) watched();
    };
    // An SDK that gets no unit is called with no argument at all, not with undefined.
    if (unit) this.sdk.call('rewardedVideoAd', unit);
    else this.sdk.call('rewardedVideoAd');
  }
}

/**
 * The common topBand is replaced on channel 55 by a band of 85. Channels that share a key, such as
 * 17 and 51, share its switches.
 */
export const xl = channel(XlPlatform, {
  sdk: 'ShSdk',
  host: 'wx',
  answers: 'promise',
  login: ['login'],
  loginSlot: 'onLoginCallback',
  on: ['SHARETOFRIEND'],
  onIos: ['WEIXIN_NO_SHOW_BEFORE_LV8'],
  byChannel: {
    20: { on: ['TIPS_AGE', 'CHECK_WORD'] },
    '4 30 34 59': { on: ['TIPS_AGE', 'SHOWUSERAGREE', 'CHECK_WORD'], off: ['ISSHOWUSERAGREE'] },
    43: { on: ['GET_BOX_LIST', 'TIPS_AGE'] },
    '17 51': { on: ['TIPS_AGE', 'SHOWUSERAGREE'] },
    45: { on: ['SHOWUSERAGREE', 'CHECK_WORD'], off: ['BINGNINGLE', 'QQ_PROGRAM_ENTER'] },
    63: {
      on: ['SHOWUSERAGREE', 'CHECK_WORD'],
      off: ['ISSHOWUSERAGREE', 'BINGNINGLE', 'QQ_PROGRAM_ENTER'],
    },
    55: { on: ['TIPS_AGE', 'XL_SERVICE', 'IS_INVITE', 'TT_VEDIO', 'CHECK_WORD'], topBand: 85 },
    60: { on: ['TIPS_AGE', 'SHOWUSERAGREE'], off: ['ISSHOWUSERAGREE'] },
  },
  pay: wxRecord,
  payCall: 'recharge',
  reports: 'pushData',
  report: { ...pushedRole, rolePower: 'role.fighting' },
  events: {
    NEWHAND_RECORD_POINT: 'newHandRecord',
    SHAREGAME: 'shareGame',
    CREATEAUTHBUTTON: 'createAuthButton',
    CUSTOMERSERVICE: 'customerService',
    OPEN_SHARETOFRIEND: 'openShareToFriend',
    CLOSE_SHARETOFRIEND: 'closeShareToFriend',
    CHANGE_SHARETOFRIEND: 'changeShareToFriend',
    SHARE_SHARETOFRIEND: 'shareShareToFriend',
    REWARDED_VIDEO_AD: 'rewardedVideoAd',
    WX_SUBSCRIBE_MSG: 'wxSubscribeMsg',
    GOTOGM: 'ContactButton',
    CHECK_WORD: 'checkWord',
  },
  topBand: 'picture',
});
