/*
 * Joins the game to the Android app around it, mostly by a table that turns events of the game
 * into messages to the shell and names the callbacks that answer them. The class adds one thing, a
 * login button that appears when the player changes accounts and goes when a login arrives.
 */
import type { Container } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { componentClass } from '@/engine/ui/registry';
import type { ChannelLogin } from '@/framework/loginState';
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import { is, ownRecord } from '../records';
import { ShellPlatform } from '../ShellPlatform';
import { setting } from '../setting';
import { tellShell, tellUser } from '../shell';

/** While the player changes accounts, a button brings this app's login back. */
class AndroidPlatform extends ShellPlatform {
  /**
   * Undefined while no button is on the stage, which is also what lets a new one be made.
   */
  #loginButton: Container | undefined;

  override changeAccount(): void {
    super.changeAccount();
    const Button = componentClass('login:StageImageBtn');
    // A second change of accounts keeps the first button. If the login component isn't registered,
    // the player gets no button.
    if (this.#loginButton || !Button) return;
    const look = {
      bgStr: 'dl_btn_dlyx_png',
      words: '登录游戏',
      width: 249,
      height: 77,
      horizontalCenter: 0,
      bottom: 196,
    };
    this.#loginButton = Object.assign(new Button(), look);
    // The tap only tells the app; the button stays until a login comes back.
    this.#loginButton.on('pointertap', () => tellShell('changeAccount'));
    stage.addChild(this.#loginButton);
  }

  protected override signedIn(record: ChannelLogin): ChannelLogin {
    // Cleared as well as destroyed, or the next change of accounts would take the dead button for
    // a live one.
    this.#loginButton?.destroy();
    this.#loginButton = undefined;
    return super.signedIn(record);
  }
}

/**
 * Rows written after ownRecord replace its rows of the same name.
 */
export const android = channel(AndroidPlatform, {
  title: 'AndroidPlatform',
  off: ['DISABLE_FIGHT_TEST', 'CHANGE_ACCOUNT', 'IS_SUPPORT_DB_MESH'],
  byChannel: { 1: { on: ['SERVICE_BTN'] } },
  hasAccountPages: true,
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
    // An empty text leaves the present agreement settings as they are.
    getAgreementConfig: (text) => {
      if (text) services.gameCfg.agreementConfig = JSON.parse(text);
    },
  },
  readLogin: (record) => {
    // Turns the object back into text, so {a: 1} becomes '{"a":1}'; a missing value stays missing.
    if (record.cp_ext) record.cp_ext = JSON.stringify(record.cp_ext);
  },
});
