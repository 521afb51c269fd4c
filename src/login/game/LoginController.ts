import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { functionIds } from '@/framework/ids/functionIds';
import { loginState } from '@/framework/loginState';
import { BaseController } from '@/framework/module/BaseController';
import type { MessageRecord } from '@/framework/net/message';
import { SocketConst } from '@/framework/net/SocketConst';
import { services } from '@/framework/services';
import { SceneConsts } from '@/framework/view/SceneManager';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { PlatformAdapter } from '@/platform/PlatformAdapter';
import { platform } from '@/platform/platforms';
import { RecordConst } from '@/platform/RecordConst';
import { LoginUtil } from '../LoginUtil';
import type { LoginView } from '../LoginView';
import { LoadEvent } from './LoadEvent';
import { LoginConst } from './LoginConst';

export interface LoginReply {
  /** The role's id. */
  aid: string | number;
  /** The server's part of the session key. */
  key: string;
}

const { SERVER_LOGIN } = functionIds(['SERVER_LOGIN']);

/** The message that ends a session, and what its states mean: a start text, and a mark in the account record. */
const KICK = -101;
const KICKS: Record<number, [text: number, mark: 'isERROR102' | 'isERROR476']> = {
  204: [2, 'isERROR102'],
  476: [11, 'isERROR476'],
};

const CONNECTION_FAILED = 1;
/** Milliseconds from a lost connection to the next try, and to the tip that tells the player. */
const RETRY_DELAY = 800;
const PATIENCE = 3800;
/** How long a connection may take to open. A server that never answers would hold the player up for minutes. */
const OPENING = 10_000;
/** How long the connection must hold once the player is in the game, before the tries count anew. */
const STEADY = 10_000;

/** Channels that report some lost connections as errors alone. */
const REPORT_ERRORS: readonly unknown[] = [PlatformAdapter.youku, PlatformAdapter.xl];

/** Logs in at the game server, and again whenever the connection is lost, so that a player can go on playing. */
export class LoginController extends BaseController {
  /** The token that the game server refused last: before the next try the player signs in anew. */
  #refused: string | undefined;
  #logins = 0;

  constructor() {
    super(ControllerConst.Login);
    this.requests<LoginReply>({
      [SERVER_LOGIN]: {
        message: 'ACCOUNT_LOGIN_REQ',
        body: loginBody,
        // At once, since whatever follows on this connection is encrypted under the new key.
        merge: (reply) => this.#enter(reply),
        refused: (_body, _args, { head }) => this.#refuse(head.state),
      },
    });
    this.registerFunc(LoginConst.ROLE_LOGIN_REQ, this.roleLoginReq);
    this.registerFunc(LoginConst.ACCOUNT_LOGIN_REQ, () => LoginUtil.loginSDKReq());
    this.registerFunc(LoginConst.LEAVE_GAME, this.leaveGame);
    this.registerFunc(LoginConst.SURVEY_URL_REQ, () => this.#fetchAddress('surveyUrl', 'url'));
    this.registerFunc(LoginConst.WELFARE_URL_REQ, () => this.#fetchAddress('welfareUrl', 'fuli'));

    const { MessageCenter } = App;
    MessageCenter.addListener(SocketConst.SOCKET_CONNECT, this.#logIn, this);
    MessageCenter.addListener(SocketConst.SOCKET_CLOSE, this.onDisconn, this);
    if (REPORT_ERRORS.includes(services.gameCfg.platform)) {
      MessageCenter.addListener(SocketConst.SOCKET_ERROR, this.onDisconn, this);
    }
    MessageCenter.addListener(KICK, this.roleLoginOut, this);
    for (const entry of [LoadEvent.DATA_LOAD_COMPLETE, SocketConst.GAME_RETURN]) {
      MessageCenter.addListener(entry, () => App.TimerManager.doTimer(STEADY, 1, this.#trust, this));
    }
  }

  roleLoginReq(): void {
    const { token, lastServer } = loginState.accountData;
    if (token === this.#refused) {
      // Once. The account server may give the same token again, and another game server may take it.
      this.#refused = undefined;
      void LoginUtil.loginSDKReq();
      return;
    }
    LoginUtil.recordData(RecordConst.START_CONNECT_SERVER);
    App.ProxyUserKey = '';
    App.TimerManager.doTimer(OPENING, 1, this.#dropUnopened, this);
    App.Socket.connect(lastServer.ad ?? '');
  }

  leaveGame(): void {
    this.#hangUp();
    // Whichever way the player leaves: nothing of one account may go on under the next.
    this.#interruptModules(false);
    const account = loginState.accountData;
    Object.assign(account, { reconnect: false, reconnectNum: 0 });
    // Each server has its own.
    delete account.surveyUrl;
    delete account.welfareUrl;
    LoginUtil.getOpenView<LoginView>('LoginView')?.visibleReset();
  }

  onDisconn(): void {
    const { TimerManager } = App;
    TimerManager.remove(this.#trust, this);
    TimerManager.remove(this.#dropUnopened, this);
    // A function of its own for each loss, as each has its own timer.
    TimerManager.doTimer(RETRY_DELAY, 1, () => this.disconnect(), this);
    if (!TimerManager.isExists(this.#losePatience, this)) {
      TimerManager.doTimer(PATIENCE, 1, this.#losePatience, this);
    }
  }

  /** Takes the game up again, a few times in a row. */
  disconnect(): void {
    LoginUtil.recordData(RecordConst.CONNECT_SERVER_FAIL);
    // The player may have been quicker.
    if (App.Socket.isConnecting()) return;
    const scene = App.SceneManager.getCurrScene();
    if (scene === SceneConsts.SELECTSERVER) {
      this.#giveUp();
      return;
    }
    this.#interruptModules(true);
    const account = loginState.accountData;
    if (account.reconnectNum >= account.reconnectMax) {
      this.#giveUp();
      return;
    }
    // Lost before the first scene, the start goes on as one.
    account.reconnect = scene !== undefined;
    account.reconnectNum++;
    console.warn(`网络连接已断开~,正在为你尝试第${account.reconnectNum}次重连...`);
    this.roleLoginReq();
    LoginUtil.closeView('LoginTip');
  }

  /** The server has ended the session for good. */
  roleLoginOut({ head }: MessageRecord): void {
    const [text, mark] = KICKS[head.state] ?? [];
    if (!text || !mark) return;
    const account = loginState.accountData;
    account.reconnectNum = account.reconnectMax;
    account[mark] = true;
    this.#hangUp();
    this.#interruptModules(true);
    showTip(text);
    if (mark === 'isERROR102' && platform.enableFunc(FunctionID.ERROR102)) {
      void platform.fireEvent(FireEventType.ERROR102);
    }
  }

  async #logIn(): Promise<void> {
    LoginUtil.recordData(RecordConst.CONNECT_SERVER_SUCCESS);
    LoginUtil.recordData(RecordConst.PROTOCOL_102_START);
    const login = ++this.#logins;
    const { lost, error } = await this.send(SERVER_LOGIN);
    const isSilent = lost && login === this.#logins && App.Socket.isConnecting();
    if (!isSilent && !error) return;
    LoginUtil.recordData(RecordConst.CONNECT_SERVER_FAIL);
    console.debug(`Failed: ${error ?? 'no reply to the login'}`);
    console.error('连接游戏服失败,请检查网络情况。');
    const account = loginState.accountData;
    if (account.reconnectNum >= account.reconnectMax) this.#giveUp();
    else {
      account.reconnectNum++;
      showTip(CONNECTION_FAILED);
    }
  }

  #enter({ aid, key }: LoginReply): void {
    LoginUtil.recordData(RecordConst.PROTOCOL_102_RES);
    const account = loginState.accountData;
    account.aid = aid;
    App.ProxyUserKey = `${key}${account.account}`;
    // Whoever still took its offer of another try would cut this connection off.
    LoginUtil.closeView('LoginTip');
    platform.checkIsExamine();
    App.GameMain.sendLoadEvent(LoadEvent.LOGIN_COMPLETE);
  }

  #refuse(state: number): void {
    LoginUtil.recordData(RecordConst.PROTOCOL_102_RES);
    LoginUtil.recordData(RecordConst.PROTOCOL_102_ERROR);
    console.error(`错误${state}请重新登录。`);
    this.#refused = loginState.accountData.token;
    this.#hangUp();
    showTip(CONNECTION_FAILED);
  }

  /** The next try is up to the player, who can choose another server unless he is in the game already. */
  #giveUp(): void {
    if (LoginUtil.isViewOpen('LoginView')) this.leaveGame();
    showTip(CONNECTION_FAILED);
  }

  /** Ends the connection for good: whatever comes next, the player starts it. */
  #hangUp(): void {
    App.Socket.close();
    App.TimerManager.removeAll(this);
  }

  #interruptModules(goesOn: boolean): void {
    try {
      services.resetState(goesOn);
    } catch (error) {
      console.warn(error);
    }
    ViewMapUtils.closeView(ViewMapUtils.closeList);
  }

  #trust(): void {
    loginState.accountData.reconnectNum = 0;
  }

  #dropUnopened(): void {
    if (!App.Socket.isConnecting()) App.Socket.drop();
  }

  #losePatience(): void {
    if (!App.Socket.isConnecting()) showTip(CONNECTION_FAILED);
  }

  async #fetchAddress(field: 'surveyUrl' | 'welfareUrl', key: 'url' | 'fuli'): Promise<void> {
    const account = loginState.accountData;
    const { lastServer } = account;
    const { s, r } = await LoginUtil.httpEncryptRequest<Record<string, string>>(
      '/action/user/getWenJuanConfig',
      { channel: services.gameCfg.channel, sid: lastServer.id },
    );
    if (s === 0 && r && account.lastServer === lastServer) account[field] = r[key];
  }
}

function loginBody(): {
  uid: string;
  token: string;
  channel: string;
  os: string;
  sid: string | number;
  ver: string | undefined;
} {
  const { account, token, channel, lastServer } = loginState.accountData;
  const version = services.gameCfg.version as string | undefined;
  return { uid: account, token, channel, os: platform.getOs(), sid: lastServer.id, ver: version };
}

function showTip(text: number): void {
  LoginUtil.openView('LoginTip', LoginUtil.tr(text));
}
