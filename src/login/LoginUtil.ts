import { type AccountRecord, type ChannelLogin, loginState, type RoleRecord } from '@/framework/loginState';
import { services } from '@/framework/services';
import { FireEventType } from '@/platform/FireEventType';
import { type AccountReply, HTTP1 } from '@/platform/HTTP1';
import { NOT_SIGNED_IN } from '@/platform/PlatformAdapter';
import type { GameEntry } from '@/platform/page';
import { platform } from '@/platform/platforms';
import { RecordConst } from '@/platform/RecordConst';
import { type AccountResult, accountParams, accountRecord } from './accountLogin';
import type { LoginMain } from './LoginMain';
import type { LoginView } from './LoginView';
import {
  closeLoginViews,
  closeView,
  getOpenView,
  type LoginViewId,
  LoginViewIds,
  openView,
} from './loginViews';
import { loadStartJson, tr } from './startTexts';

/** The login stage in one place: the road from the channel's login to the list of servers, and what it found out. */
export class LoginUtil {
  static readonly tr = tr;
  static readonly loadStartJson = loadStartJson;
  static readonly openView = openView;
  static readonly closeView = closeView;
  static readonly getOpenView = getOpenView;
  static readonly closeLoginViews = closeLoginViews;

  /** The entry of the login stage while it is on the stage. */
  static LoginMain: LoginMain | undefined;
  /** The entry of the game from the first press of the start button on. */
  static GameMain: GameEntry | undefined;
  /** How far the game's own start is: 0 its scripts, 1 configuration, 2 skins, 3 preload, 4 login, 5 home. */
  static loadingState = 0;
  /** What the loading bar says in state 5. */
  static loadResStr = '';

  /** What another try does after a failed account login. */
  static #again: (() => void) | undefined;
  static #params: Record<string, unknown> = {};
  static #logins = 0;

  static get gameCfg() {
    return services.gameCfg;
  }
  static get accountData(): AccountRecord {
    return loginState.accountData;
  }
  /** What the channel said of the player. */
  static get sdkData(): ChannelLogin {
    return loginState.sdkData;
  }

  static isViewOpen(id: LoginViewId): boolean {
    return getOpenView(id) !== undefined;
  }

  /** Asks the channel to sign the player in. Never rejects: a channel that can't be asked counts as a refusal. */
  static async loginSDKReq(): Promise<void> {
    LoginUtil.recordData(RecordConst.SDK_LOGIN_START);
    try {
      await platform.loginSdk();
    } catch (error) {
      console.error(error);
      platform.hideLoading();
      LoginUtil.loginSDKRefused(NOT_SIGNED_IN);
    }
  }

  /** The channel has signed a player in: at the start, or another one later. */
  static loginSDKRes(record: ChannelLogin): void {
    loginState.sdkData = record;
    // A channel may sign the player in by itself while a tip still asks for another try.
    closeView('LoginTip');
    LoginUtil.recordData(RecordConst.SDK_LOGIN_RES);
    const params = accountParams(record, services.gameCfg, platform);
    LoginUtil.recordData(RecordConst.SDK_LOGIN_FINISH);
    void LoginUtil.loginAccountReq(params);
  }

  /** The player can't go on as things are, for this reason. Another try begins at the channel's login. */
  static loginSDKRefused(reason: string): void {
    LoginUtil.#again = () => void LoginUtil.loginSDKReq();
    openView('LoginTip', reason, false);
  }

  static async loginAccountReq(params: Record<string, unknown>): Promise<void> {
    const login = ++LoginUtil.#logins;
    LoginUtil.#params = params;
    LoginUtil.recordData(RecordConst.ACCOUNT_LOGIN_START);
    platform.showLoading(tr(4));
    const reply = await LoginUtil.httpEncryptRequest<AccountResult>(
      String(services.gameCfg.loginURI ?? ''),
      params,
    );
    // A player who has signed in anew meanwhile gets the servers of the new account alone.
    if (login !== LoginUtil.#logins) return;
    platform.hideLoading();
    LoginUtil.loginAccountRes(reply);
  }

  static loginAccountRes(reply: AccountReply<AccountResult>): void {
    LoginUtil.recordData(RecordConst.ACCOUNT_LOGIN_RES);
    LoginUtil.#again = () => void LoginUtil.loginAccountReq(LoginUtil.#params);
    const { s, r } = reply;
    if (s !== 0 || !r) {
      // A refusal stays one until the player signs in anew; a server that is down may be back.
      if (s) LoginUtil.#again = () => void LoginUtil.loginSDKReq();
      openView('LoginTip', tr(6), false);
      return;
    }
    const { uid, jo } = r;
    void platform.fireEvent(FireEventType.GAME_USER_INFO, uid, jo);
    const record = accountRecord(r, String(services.gameCfg.channel ?? ''));
    if (!record) {
      console.warn('未获取到服务器列表!');
      openView('LoginTip', r.serverNullTip || tr(7), false);
      return;
    }
    LoginUtil.#again = undefined;
    LoginUtil.recordData(RecordConst.OPEN_CREATE);
    loginState.accountData = record;
    if (LoginUtil.GameMain) LoginUtil.GameMain.selectServer();
    else openView('LoginView');
  }

  /** Goes on after a failure that stopped the player, from where another try makes sense. */
  static retry(): void {
    const { accountData } = loginState;
    const kickedOut = accountData.isERROR102 || accountData.isERROR476;
    accountData.isERROR102 = accountData.isERROR476 = false;
    if (kickedOut) void LoginUtil.loginSDKReq();
    else if (LoginUtil.#again) LoginUtil.#again();
    else if (LoginUtil.GameMain) {
      // With the start button back, the player may prefer another server.
      const login = getOpenView<LoginView>('LoginView');
      if (!login || login.isLoading) LoginUtil.GameMain.loginToServer();
    } else void LoginUtil.loginAccountReq(LoginUtil.#params);
  }

  /** Posts the values in the encrypted form; resolves with any reply, also that of a failure. */
  static httpEncryptRequest<Result>(
    url: string,
    params: Record<string, unknown>,
  ): Promise<AccountReply<Result>> {
    const client = new HTTP1();
    try {
      return client.ask(url, client.encrypParams(params));
    } catch (error) {
      console.error(error);
      return Promise.resolve({ state: 500, msg: error });
    }
  }

  /** Posts the body as it stands. */
  static httpNormalRequest<Result>(url: string, body: string): Promise<AccountReply<Result>> {
    return new HTTP1().ask(url, body);
  }

  /** Tells the channel how far the start has come, by a point of `RecordConst`. */
  static recordData(point: number): void {
    void platform.fireEvent(FireEventType.NEWHAND_RECORD_POINT, point);
  }

  /** The account's role on a server, if it has one. */
  static geMyServerByServerId(id: number | string): RoleRecord | undefined {
    const { played = [], rl } = loginState.accountData;
    return [...played, ...rl].find(({ sid }) => String(sid) === String(id));
  }
}

services.login = {
  loginSDKRes: LoginUtil.loginSDKRes,
  tr,
  showTip: (text) => void openView('LoginTip', text, false),
  refused: LoginUtil.loginSDKRefused,
  leave() {
    LoginUtil.GameMain?.leave();
    // Why the last session ended may still have to be read.
    for (const id of Object.values(LoginViewIds)) if (!getOpenView(id)?.stays) closeView(id);
    if (LoginUtil.LoginMain) LoginUtil.LoginMain.backdrop.visible = true;
  },
};
