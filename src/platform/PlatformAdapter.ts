import type { Container } from 'pixi.js';
import { clock } from '@/engine/clock';
import { host } from '@/engine/host/host';
import type { Image } from '@/engine/ui/Image';
import { type ChannelLogin, loginState } from '@/framework/loginState';
import { type SoundOutput, services } from '@/framework/services';
import { toast } from '@/framework/toast';
import type { ChannelSettings, EventHandler, Feature, StartSettings } from './ChannelSettings';
import { FeatureSwitches } from './FeatureSwitches';
import { FireEventType } from './FireEventType';
import type { AccountReply } from './HTTP1';
import { page } from './page';
import { RecordConst } from './RecordConst';
import type { Order, OrderResult } from './records';
import { Splash } from './Splash';
import { type Screen, TopBand } from './TopBand';

/** Where the login screen remembers that the player has agreed to the terms. */
const CONSENT = 'checkBool';
/** The text of the bind-id button's toast. */
const ID_COPIED = 9207;

/** Why nobody is signed in: the channel said no, or its own software is missing. */
export const NOT_SIGNED_IN = '登陆SDK失败';
export const TOO_OLD = 'SDK客户端没有安装或者版本太低';

/** The kinds of role report, as events name them. */
export type ReportKind = 'createRole' | 'changeRole' | 'upgradeRole';

/** A button of the host's own that lies over the client. */
export interface AuthorizationButton {
  style: { left: number | string };
  destroy(): void;
}

/**
 * The channel that the game runs in: all that differs between apps, stores and mini-game hosts. By itself it is a
 * channel whose page signs the player in and that has nothing else to offer. What a channel adds stands in its
 * settings, and what no setting can say in a class of its own. Everything here may be called at any time and never
 * throws for want of a host.
 */
export class PlatformAdapter extends FeatureSwitches {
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

  /** The page runs inside the maker's own app. */
  mark = false;
  /** The player as the host knows him. */
  sdkuser: { uname?: string } | undefined;
  authButton: AuthorizationButton | undefined;
  /** Where `authButton` stands from the left when nothing covers it. */
  authButtonX: number | string = 0;

  /** The last answers of the host about the account. */
  protected isRealName = false;
  protected isBindPhone = false;
  /** The role's level at the last report; 0 before the first. */
  protected oldLv = 0;
  readonly #handlers = new Map<string, EventHandler>();
  #stopWaiting: (() => void) | undefined;
  #topBand: TopBand | undefined;

  constructor(
    private readonly name = '',
    protected readonly settings: ChannelSettings = {},
  ) {
    super();
    const { events = {}, loginError = 1, splash } = settings;
    this.answer({
      [FireEventType.UPDATEROLE]: (kind: ReportKind) => this.updateRole(kind),
      [FireEventType.CHECKREALNAMEAUTH]: () => this.checkRealNameAuth(),
      [FireEventType.CHECKBINDPHONE]: () => this.checkBindPhone(),
      [FireEventType.CLISKBINDID]: () => this.clickBindId(),
      [FireEventType.LOGINERROR]: () => services.login.showTip(services.login.tr(loginError)),
    });
    if (splash) this.#showSplash(new Splash(splash, () => this.uncover()));
    for (const [event, action] of Object.entries(events)) {
      this.answer({ [FireEventType[event as keyof typeof FireEventType]]: this.#handler(action) });
    }
  }

  /** The channel's name in the page configuration. */
  getName(): string {
    return this.name;
  }

  /** Whether the game fits the stage anew when it starts. */
  get fitsStage(): boolean {
    return this.settings.fitsStage ?? true;
  }

  /** Once, when the first resources are there and before the player signs in. */
  init(): boolean {
    const { onIos, byFlag = {}, byChannel = {} } = this.settings;
    this.#start(this.settings);
    if (onIos && this.getOs() === PlatformAdapter.SYS_IOS) this.#start({ on: onIos });
    for (const [channels, start] of Object.entries(byChannel)) {
      if (this.isChannel(channels)) this.#start(start);
    }
    for (const [flag, on] of Object.entries(byFlag)) if (services.gameCfg[flag]) this.#start({ on });
    return true;
  }

  /** Asks the host to sign the player in, who then reaches the login stage through `loginSDKRes`. */
  async loginSdk(): Promise<unknown> {
    if (!this.settings.isQuiet) this.showLoading(services.login.tr(3));
    await this.until(() => page.loginData);
    return this.signedIn(page.loginData!);
  }

  /**
   * Starts the host's payment for an order that the account server has taken. The promise is kept when the host has told
   * how that ended, or with false when it doesn't tell: the player may still be paying then.
   */
  pay(_reply: AccountReply<OrderResult>, _order: Order): Promise<boolean> {
    services.toast('当前渠道暂不支持充值');
    return Promise.resolve(true);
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

  /** Whether the channel does something for this event. */
  handles(type: string): boolean {
    return this.#handlers.has(type);
  }

  /** After each game-server login: some features show, or hide, only on the server where stores review the game. */
  checkIsExamine(): void {
    const isReviewed = String(loginState.accountData.lastServer.id) === String(services.gameCfg.examineId);
    const isIos = this.getOs() === PlatformAdapter.SYS_IOS;
    for (const [feature, devices] of Object.entries(this.settings.review ?? {})) {
      if (!isReviewed) this.switchFeature(feature as Feature, false);
      else if (devices === 'all' || isIos) this.switchFeature(feature as Feature, true);
    }
  }

  getOs(): string {
    return host().systemName() === 'iOS' ? PlatformAdapter.SYS_IOS : PlatformAdapter.SYS_ANDROID;
  }

  /** The device's advertising identifier, if it gives one. */
  idfaGenerate(): string {
    return '';
  }

  showLoading(text: string): void {
    if (this.settings.isQuiet !== true) page.setloadtxt?.(text);
  }

  hideLoading(): void {
    if (this.settings.isQuiet !== true) page.removeLoading?.();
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
  adapterDeal(): void {
    this.#topBand?.show();
  }

  /** Keeps a screen clear of what lies over the top of the stage. The game's layers are so already. */
  adapterFix(screen?: Screen): void {
    if (screen) this.#topBand?.makeRoom(screen);
  }

  /** The band that fills the top of tall screens, where the host needs one. */
  get adapterImg(): Image | undefined {
    return this.#topBand?.image;
  }

  /** Hides the band while a screen takes the whole height. */
  showAdapterImg(shown: boolean): void {
    this.#topBand?.setShown(shown);
  }

  /** The height that the band takes off the stage now. */
  get adapterTop(): number {
    return this.#topBand?.covered ?? 0;
  }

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

  /** Whether the host shows adverts to whom they bring something. */
  hasAdverts(): boolean {
    return false;
  }

  /** Shows an advert and calls back with true once it was watched to the end; a host without adverts never does. */
  qqCreateVideoAd(
    _done: (watched: boolean) => void,
    _receiver: unknown,
    _unitId: string,
    _scene: number,
  ): void {}

  getIsBind(): boolean {
    return this.isBindPhone;
  }

  getIsRealName(): boolean {
    return this.isRealName;
  }

  getIsShowBindId(): boolean {
    return this.settings.hasAccountPages ?? false;
  }

  getIsShowChangeAcount(): boolean {
    return true;
  }

  getIsShowAcountCenter(): boolean {
    return this.settings.hasAccountPages ?? false;
  }

  async checkRealNameAuth(): Promise<boolean> {
    return this.isRealName;
  }

  async checkBindPhone(): Promise<boolean> {
    return this.isBindPhone;
  }

  /** Copies the account's id at the channel, which customer service asks for. */
  clickBindId(): void {
    const id = String(loginState.sdkData.guid ?? '');
    if (!id) return;
    this.copyToClipboard(id);
    toast(ID_COPIED, id);
  }

  /** What the page was opened with. */
  getInitQuery(): Record<string, unknown> {
    return {};
  }

  /** Signs the player out at the host. */
  logout(): void {}

  /** Reports the role to the host: a new one once, every entry into the game, and each level once. */
  updateRole(kind: ReportKind): void {
    const level = services.role.level();
    this.oldLv ||= level;
    if (kind === FireEventType.CREATEROLE && !services.role.isNew()) return;
    if (kind === FireEventType.UPGRADEROLE) {
      if (level <= this.oldLv) return;
      if (!this.settings.repeatsLevels) this.oldLv = level;
    }
    this.reportRole(kind, services.role.report());
  }

  /** How a report reaches the host. */
  protected reportRole(_kind: ReportKind, _report: Record<string, unknown>): void {}

  /** The client has something to show: what lies over it can go. */
  protected uncover(): void {
    page.showBackground?.(false);
  }

  /** The host has signed the player in. */
  protected signedIn(record: ChannelLogin): ChannelLogin {
    services.login.loginSDKRes(record);
    return record;
  }

  /** The host hasn't signed the player in, who may try it again. */
  protected refuseLogin(reason = NOT_SIGNED_IN): void {
    this.hideLoading();
    services.login.refused(reason);
  }

  /** Waits until the page has come so far. A newer wait replaces one that still goes on. */
  protected until(holds: () => unknown): Promise<void> {
    this.#stopWaiting?.();
    return new Promise((resolve) => {
      const stop = clock.onFrame('timers', () => {
        if (!holds()) return;
        stop();
        resolve();
      });
      this.#stopWaiting = stop;
    });
  }

  /** Whether the page belongs to one of these channels of the family: "24 32". */
  protected isChannel(channels: string): boolean {
    return channels.split(' ').includes(String(services.gameCfg.channel));
  }

  /** Says what events do, by their names in `FireEventType`; a later answer replaces an earlier one. */
  protected answer(handlers: Record<string, EventHandler>): void {
    for (const [type, handler] of Object.entries(handlers)) this.#handlers.set(type, handler);
  }

  #showSplash(splash: Splash): void {
    this.answer({
      [FireEventType.ANDROID_BGIMG]: (container: Container) => splash.show(container),
      [FireEventType.NEWHAND_RECORD_POINT]: (point: number) => {
        if (point === RecordConst.OPEN_CREATE) splash.end();
      },
    });
  }

  #handler(action: unknown): EventHandler {
    if (typeof action === 'function') return (...args) => action(this, ...args);
    return (...args) => (this as unknown as Record<string, EventHandler>)[String(action)]!(...args);
  }

  #start({ on = [], off = [], forgetsConsent, topBand }: StartSettings): void {
    for (const feature of on) this.switchFeature(feature, true);
    for (const feature of off) this.switchFeature(feature, false);
    if (topBand) this.#topBand = new TopBand(topBand);
    if (!forgetsConsent) return;
    page.clearCache = () => {
      this.removeLocalData(CONSENT);
      console.debug(forgetsConsent);
    };
  }
}
