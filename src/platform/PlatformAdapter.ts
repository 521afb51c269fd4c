import { clock } from '../engine/clock';
import { host } from '../engine/host/host';
import { loginState } from '../framework/loginState';
import { services } from '../framework/services';
import { FireEventType } from './FireEventType';
import { FunctionID } from './FunctionID';
import { page } from './page';

/** The features that no channel has unless its adapter switches them on. */
const STARTS_OFF: readonly number[] = [
  FunctionID.DISABLE_FIGHT_TEST,
  FunctionID.LOGIN_RANDOM_IMG,
  FunctionID.IOS_EXAMINE_VERIFY_SERVER,
  FunctionID.AUTHORIZATION,
  FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER,
  FunctionID.WEIXIN_NO_SHOW_BEFORE_LV8,
  FunctionID.SHARE,
  FunctionID.ERROR102,
  FunctionID.EXAMINE_PAY,
  FunctionID.LOGIN_AUTHORIZATION,
  FunctionID.LOADING_GIF,
  FunctionID.XUNLU_EXAMINE_VERIFY_SERVER,
  FunctionID.SHOWUSERAGREE,
  FunctionID.GET_BOX_LIST,
  FunctionID.TIPS_AGE,
  FunctionID.SHARETOFRIEND,
  FunctionID.QQ_ACTIVITY_CTRL,
  FunctionID.OPPO_DESKTOP,
  FunctionID.SHOWUSERAGREE_BTN,
  FunctionID.TT_KEFU,
  FunctionID.SERVICE_BTN,
  FunctionID.TT_VEDIO,
  FunctionID.XL_SERVICE,
  FunctionID.QQ_CHECK_WORLD,
  FunctionID.BLUE_ICON_SHOW,
  FunctionID.IS_INVITE,
  FunctionID.IS_NEW_USER,
  FunctionID.SEND_OPENID,
  FunctionID.CHECK_WORD,
  FunctionID.USER_POPUP,
  FunctionID.IS_ATTENTION,
  FunctionID.QQ_SPRING_ACT,
  FunctionID.SEND_UID,
  FunctionID.TIPS_SIX_AGE,
  FunctionID.LOGOUT_BTN,
];

// biome-ignore lint/suspicious/noExplicitAny: every event has arguments of its own
type EventHandler = (...args: any[]) => unknown;

/** What plays a sound or music, for channels whose host doesn't do it. */
export interface SoundOutput {
  play(name: string): unknown;
  stop?(): void;
}

/** A button of the host's own that lies over the client. */
export interface AuthorizationButton {
  style: { left: number | string };
  destroy(): void;
}

/**
 * The channel that the game runs in: all that differs between apps, stores and mini-game hosts. This base is a
 * channel whose page signs the player in and that has nothing else to offer; an adapter overrides what its host can
 * do. Everything here may be called at any time and never throws for want of a host.
 */
export class PlatformAdapter {
  static readonly h5 = 'h5';
  static readonly fanti = 'fanti';
  static readonly wx = 'wx';
  static readonly android = 'android';
  static readonly ios = 'ios';
  static readonly xl = 'xl';
  static readonly vosk = 'vosk';
  static readonly meizu = 'meizu';
  static readonly uc = 'uc';
  static readonly qqxcx = 'qqxcx';
  static readonly oppo = 'oppo';
  static readonly huawei = 'huawei';
  static readonly xiaomi = 'xiaomi';
  static readonly vivo = 'vivo';
  static readonly youku = 'youku';
  static readonly xunlu = 'xunlu';
  static readonly bilibili = 'bilibili';
  static readonly voskmar = 'voskmar';
  static readonly iosOrvaneTest = 'iosOrvaneTest';
  static readonly androidOrvaneTest = 'androidOrvaneTest';
  static readonly mt = 'mt';
  static readonly douyin = 'douyin';
  static readonly voskel = 'voskel';
  static readonly box = 'box';
  static readonly iosft = 'iosft';
  static readonly fantiH5 = 'fantiH5';
  static readonly debug = 'debug';

  static readonly SYS_IOS = 'ios';
  static readonly SYS_ANDROID = 'android';

  /** The features that are off, as ids of `FunctionID`. */
  disableArray: number[] = [...STARTS_OFF];
  /** The page runs inside the maker's own app. */
  mark = false;
  /** The player as the host knows him. */
  sdkuser: { uname?: string } | undefined;
  authButton: AuthorizationButton | undefined;
  /** Where `authButton` stands from the left when nothing covers it. */
  authButtonX: number | string = 0;

  /** Features that are on only on the server that stores review. */
  protected readonly reviewFeatures: readonly number[] = [];
  /** The role's level at the last report; 0 before the first. */
  protected oldLv = 0;
  readonly #handlers = new Map<string, EventHandler>();

  constructor(private readonly name: string = '') {
    this.answer({
      [FireEventType.UPDATEROLE]: (kind: string) => this.updateRole(kind),
      [FireEventType.CHECKREALNAMEAUTH]: () => this.checkRealNameAuth(),
      [FireEventType.CHECKBINDPHONE]: () => this.checkBindPhone(),
      [FireEventType.LOGINERROR]: () => services.login.showTip(services.login.tr(1)),
    });
  }

  /** The channel's name in the page configuration. */
  getName(): string {
    return this.name;
  }

  /** Once, when the first resources are there and before the player signs in. */
  init(): boolean {
    return true;
  }

  /** Asks the host to sign the player in, who then reaches the login stage through `loginSDKRes`. */
  loginSdk(): Promise<unknown> {
    this.showLoading(services.login.tr(3));
    return new Promise((resolve) => {
      const stop = clock.onFrame('timers', () => {
        if (!page.loginData) return;
        stop();
        services.login.loginSDKRes(page.loginData);
        resolve(page.loginData);
      });
    });
  }

  /** Starts the host's payment for an order that the account server has taken. */
  pay(_reply: unknown, _order: unknown): void {
    services.toast('当前渠道暂不支持充值');
  }

  /** Hands an event to the channel. One that it doesn't know does nothing; see `FireEventType` for the results. */
  async fireEvent(type: string, ...args: unknown[]): Promise<unknown> {
    try {
      return await this.#handlers.get(type)?.(...args);
    } catch (error) {
      console.error(`channel event ${type}:`, error);
      return undefined;
    }
  }

  /** Whether a feature is on, by its id in `FunctionID`. */
  enableFunc(id: number): boolean {
    return !this.disableArray.includes(id);
  }

  /** Switches features on. */
  spliceArr(...ids: number[]): void {
    this.disableArray = this.disableArray.filter((id) => !ids.includes(id));
  }

  /** After each game-server login: what stores must not see is hidden on their own server only. */
  checkIsExamine(): void {
    const reviewed = String(loginState.accountData.lastServer.id) === String(services.gameCfg.examineId);
    this.spliceArr(...this.reviewFeatures);
    if (!reviewed) this.disableArray.push(...this.reviewFeatures);
  }

  getOs(): string {
    return host().systemName() === 'iOS' ? PlatformAdapter.SYS_IOS : PlatformAdapter.SYS_ANDROID;
  }

  /** The device's advertising identifier, if it gives one. */
  idfaGenerate(): string {
    return '';
  }

  showLoading(text: string): void {
    page.setloadtxt?.(text);
  }

  hideLoading(): void {
    page.removeLoading?.();
  }

  saveLocalData(key: string, value: unknown): void {
    host().storage.set(key, String(value));
  }

  getLocalDataByKey(key: string): string | undefined {
    return host().storage.get(key);
  }

  removeLocalData(key: string): void {
    host().storage.remove(key);
  }

  /** At the entry of every scene, for hosts whose screens need a fix. */
  adapterDeal(): void {}

  playEffect(name: string, player: SoundOutput): void {
    player.play(name);
  }

  playBg(name: string, player: SoundOutput): void {
    player.play(name);
  }

  stopBg(_name: string, player: SoundOutput): void {
    player.stop?.();
  }

  copyToClipboard(text: string): void {
    void host().copyText(text);
  }

  customerService(): void {
    void this.fireEvent(FireEventType.CUSTOMERSERVICE);
  }

  /** Shows an advert and calls back with true once it was watched to the end; a host without adverts never does. */
  qqCreateVideoAd(
    _done: (watched: boolean) => void,
    _receiver: unknown,
    _unitId: string,
    _scene: number,
  ): void {}

  getIsBind(): boolean {
    return false;
  }

  getIsRealName(): boolean {
    return false;
  }

  getIsShowBindId(): boolean {
    return false;
  }

  getIsShowChangeAcount(): boolean {
    return true;
  }

  getIsShowAcountCenter(): boolean {
    return false;
  }

  async checkRealNameAuth(): Promise<boolean> {
    return false;
  }

  async checkBindPhone(): Promise<boolean> {
    return false;
  }

  /** What the page was opened with. */
  getInitQuery(): Record<string, unknown> {
    return {};
  }

  /** Signs the player out at the host. */
  logout(): void {}

  /**
   * Reports the role to the host: a new one once, every entry into the game, and each level once. `kind` is one of
   * `CREATEROLE`, `CHANGEROLE` and `UPGRADEROLE`.
   */
  updateRole(kind: string): void {
    const level = services.role.level();
    this.oldLv ||= level;
    if (kind === FireEventType.CREATEROLE && !services.role.isNew()) return;
    if (kind === FireEventType.UPGRADEROLE) {
      if (level <= this.oldLv) return;
      this.oldLv = level;
    }
    this.reportRole(kind, services.role.report());
  }

  /** How a report reaches the host. */
  protected reportRole(_kind: string, _report: Record<string, unknown>): void {}

  /** Says what events do, by their names in `FireEventType`; a later answer replaces an earlier one. */
  protected answer(handlers: Record<string, EventHandler>): void {
    for (const [type, handler] of Object.entries(handlers)) this.#handlers.set(type, handler);
  }
}
