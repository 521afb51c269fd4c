import { clock } from '@/engine/clock';
import { Palette } from '@/engine/Palette';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import type { ServerRecord } from '@/framework/loginState';
import { services } from '@/framework/services';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { TOO_OLD } from '@/platform/PlatformAdapter';
import { page } from '@/platform/page';
import { platform } from '@/platform/platforms';
import { RecordConst } from '@/platform/RecordConst';
import { hideAuthorization } from './authorization';
import { channelPictures } from './channelPictures';
import { LoginStageView } from './LoginStageView';
import { LoginUtil } from './LoginUtil';
import type { Protocol } from './ProtocolView';
import { serverState } from './serverState';

/** The numbers of the start texts that name a server's state and a step of the start. */
const STATE_TEXTS = { hot: 19, maintenance: 20, new: 21 };
const STEP_TEXTS = [12, 13, 14, 15, 16];
const ANY_STEP = 28;

/** Where the player's consent is remembered on the device. */
const CONSENT = 'checkBool';
/** Channels with a single agreement, and those whose background is dark behind the agreement row. */
const ONE_AGREEMENT = ['45', '62', '63'];
const DARK = ['17', '18'];

/** The loading bar runs through again and again, since nobody knows how long a start takes. */
const BAR_STEP = 30;
const BAR_END = 617;

/** The screen between the channel's login and the game: the server, the consent, the start, and how far that is. */
export class LoginView extends skinned(LoginStageView, 'LoginViewSkin') {
  /** The player has agreed to the channel's terms. */
  checkBool = true;
  selectServer: ServerRecord | undefined;
  /** The state that the bar's text was last set for. */
  loadingState = -1;
  #stopBar: (() => void) | undefined;
  /** The notice, while it is on its way. */
  #notice: Promise<void> | undefined;

  /** The game is on its way, and the player can do nothing here. */
  get isLoading(): boolean {
    return this.#stopBar !== undefined;
  }

  constructor(server?: ServerRecord) {
    super();
    if (server) LoginUtil.accountData.lastServer = server;
    this.#showBackdrop(true);
    this.#listen();
    this.changeUis();
    this.initProtocolGrp();
    this.version.text = `v${services.gameCfg.version ?? ''}`;
    this.lbTip.text = LoginUtil.tr(18);
    this.loadBG();
    this.updateView();
    this.openLoginAuthorization();
    void this.autoPopup();
    void this.androidTips();
    if (!this.checkBool && platform.enableFunc(FunctionID.USER_POPUP)) this.consentView.open();
  }

  /** Shows the server that is chosen now, and the newest. */
  updateView(): void {
    const { lastServer, newServer } = LoginUtil.accountData;
    this.selectServer = lastServer;
    this.lastserver.text = lastServer.ne;
    this.lastTxt.textFlow = formatTextFlow(LoginUtil.tr(STATE_TEXTS[serverState(lastServer.label)]));
    this.newTitle.text = LoginUtil.tr(17);
    this.newServer.textFlow = formatTextFlow(newServer?.ne && LoginUtil.tr(8), newServer?.ne);
    this.gpNew.visible = Boolean(newServer?.ne);
  }

  /** Gives the player the start button back after a start that failed. */
  visibleReset(): void {
    this.#showControls(true);
    this.dqdt2.visible = false;
    this.loadGroup.visible = false;
    this.redPb.value = 0;
    this.#stopBar?.();
    this.#stopBar = undefined;
    this.openLoginAuthorization();
  }

  doLoginGame(): void {
    if (!this.checkBool) {
      LoginUtil.openView('LoginTip', LoginUtil.tr(33), true, true);
      return;
    }
    if (services.gameCfg.bgPathLoad) {
      this.dqdt2.visible = true;
      this.lbTip.color = this.lbPro.color = Palette.white;
    }
    LoginUtil.recordData(RecordConst.START_GAME_BUTTON);
    void platform.fireEvent(FireEventType.OPPO_DATA, 'begin_click_btn');
    const { isWhite, serverNullTip } = LoginUtil.accountData;
    if (String(this.selectServer?.label).includes('3') && !isWhite) {
      this.dqdt2.visible = false;
      const state = `${this.lastserver.text} ${this.lastTxt.text}`;
      LoginUtil.openView('LoginTip', this.selectServer?.tips || serverNullTip || state, true, true);
      return;
    }
    this.loadingInit();
    if (LoginUtil.GameMain) LoginUtil.GameMain.loginToServer();
    else page.gameStar?.(undefined, undefined, this.#enterGame, this);
  }

  /** Turns the screen into a loading screen. */
  loadingInit(): void {
    this.loadGroup.visible = platform.enableFunc(FunctionID.LOGIN_LOADING);
    this.#showControls(false);
    this.protocolGp.visible = false;
    this.redPb.maximum = BAR_END;
    this.redPb.value = 0;
    LoginUtil.loadingState = 0;
    this.loadingState = -1;
    this.#stopBar?.();
    this.#stopBar = this.own(clock.onFrame('timers', () => this.setFirstLoading()));
  }

  setFirstLoading(): void {
    if (this.redPb.value >= BAR_END) this.redPb.value = 0;
    this.redPb.value += BAR_STEP;
    const { loadingState } = LoginUtil;
    if (loadingState === 5) this.lbPro.text = LoginUtil.loadResStr;
    else if (loadingState !== this.loadingState) {
      const text = platform.enableFunc(FunctionID.IOS_DEMAND) ? STEP_TEXTS[loadingState] : undefined;
      this.lbPro.text = LoginUtil.tr(text ?? ANY_STEP);
    }
    this.loadingState = loadingState;
  }

  override close(): void {
    super.close();
    page.hiddenLogo?.();
    this.#showBackdrop(false);
  }

  /** The channel's logo and foot, and the lamps before the servers. */
  changeUis(): void {
    const isSwapped = String(services.gameCfg.deployId) === '3009';
    this.newState.source = isSwapped ? 'dl_img_lv_png' : 'dl_img_hong_png';
    this.lastState.source = isSwapped ? 'dl_img_hong_png' : 'dl_img_lv_png';
    const { logo, footer } = channelPictures(services.gameCfg);
    this.logoImg.source = logo;
    this.bbhImg.source = footer;
  }

  /** The row that asks for consent, unless the player gave it before. */
  initProtocolGrp(): void {
    const channel = String(services.gameCfg.channel);
    const isAsked = platform.enableFunc(FunctionID.SHOWUSERAGREE);
    const startsEmpty = isAsked && platform.enableFunc(FunctionID.ISSHOWUSERAGREE);
    this.#consent(!startsEmpty || Boolean(platform.getLocalDataByKey(CONSENT)));
    this.protocolGp.visible = isAsked;
    this.agreedText.text = LoginUtil.tr(29);
    if (DARK.includes(channel)) {
      this.agreedText.color = this.andText.color = Palette.white;
      this.protoText.color = this.pvText.color = Palette.enoughOnInk;
      this.protocolPlate.fillColor = Palette.ink;
    }
    this.protoText.textFlow = formatTextFlow(LoginUtil.tr(30));
    this.andText.text = LoginUtil.tr(31);
    this.pvText.textFlow = formatTextFlow(LoginUtil.tr(32));
    if (!ONE_AGREEMENT.includes(channel)) return;
    for (const part of [this.protoBtn, this.andText]) part.visible = part.includeInLayout = false;
  }

  /** The picture behind the loading bar. */
  loadBG(): void {
    if (services.gameCfg.bgPathLoad) this.dqdt2.source = String(services.gameCfg.bgPathLoad);
  }

  /** Lays the host's authorization button over the start button, on channels that want it. */
  openLoginAuthorization(): void {
    if (!platform.enableFunc(FunctionID.LOGIN_AUTHORIZATION)) return;
    this.loginGame.visible = false;
    this.after(5, () => {
      // The host's button stays where it is put, and a new screen has no places before it is laid out.
      this.validateNow();
      const { x, y } = stage.toLocal(this.loginGame.getGlobalPosition());
      const picture = 'dl_btn_dlyx.png';
      void platform.fireEvent(
        FireEventType.CREATEAUTHBUTTON,
        this.#authorized,
        this,
        x,
        y,
        249,
        77,
        picture,
        true,
      );
    });
  }

  /** Shows the notice, once however often the player asks for it meanwhile. */
  doOpenNotice(): Promise<void> {
    this.#notice ??= this.#showNotice().finally(() => {
      this.#notice = undefined;
    });
    return this.#notice;
  }

  async #showNotice(): Promise<void> {
    const { noticeURI = '', noticeId = '' } = services.gameCfg;
    const { s, r } = await LoginUtil.httpNormalRequest<string>(String(noticeURI), `id=${noticeId}`);
    if (s !== 0) {
      console.error('account server get notice error!');
      return;
    }
    // The player may have been quicker and is in the game by now.
    if (!this.onStage) return;
    hideAuthorization();
    LoginUtil.openView('LoginNotice', r || '');
  }

  /** A new player sees the notice without asking for it. */
  async autoPopup(): Promise<void> {
    const { s, r } = await LoginUtil.httpEncryptRequest('/action/user/getGameConfigStatus', {
      configId: services.gameCfg.noticeId,
    });
    if (s !== 0) console.error('An error occurred in automatically popping up the announcement id!');
    else if (Number(r) === 1 && LoginUtil.accountData.isFirst) await this.doOpenNotice();
  }

  /** Players whose app is too old are told to get a new one. */
  async androidTips(): Promise<void> {
    const { channel, androidCode } = services.gameCfg;
    const { r } = await LoginUtil.httpEncryptRequest<{ android_min?: string; android_tips?: string }>(
      '/action/user/getChannelExpand',
      { channel, ts: clock.timeOfDay() },
    );
    const least = r?.android_min || '';
    services.gameCfg.android_min = least;
    const isOld = !androidCode || Number.parseInt(String(androidCode), 10) < Number.parseInt(least, 10);
    if (least && isOld) LoginUtil.loginSDKRefused(r?.android_tips || TOO_OLD);
  }

  #listen(): void {
    this.tap(this.loginGame, () => this.doLoginGame());
    this.tap(this.imgLast, () => {
      hideAuthorization();
      LoginUtil.openView('LoginServer');
    });
    this.tap(this.noticeBtn, () => void this.doOpenNotice());
    this.tap(this.agreementConfigBtn, () => this.#openAgreementTip());
    this.tap(this.logoutBtn, () => this.#askForDeletion());
    this.tap(this.clearCacheBtn, () => {
      console.debug('触发清理缓存');
      page.clearCache?.();
    });
    this.clearCacheBtn.textFlow = formatTextFlow(LoginUtil.tr(34));
    this.tap(this.checkGp, () => {
      this.#consent(!this.checkBool);
      if (this.checkBool) platform.saveLocalData(CONSENT, true);
    });
    this.tap(this.protoBtn, () => void this.protocolView.open('user_agreement'));
    this.tap(this.pvBtn, () => void this.protocolView.open('privacy_policy'));
    this.consentView.on('protocol', (protocol: Protocol) => void this.protocolView.open(protocol));
    this.consentView.on('consent', (consent: boolean) => {
      this.#consent(consent);
      if (consent) platform.saveLocalData(CONSENT, true);
    });
    this.#showControls(true);
  }

  /** Behind the game it would only cost time. */
  #showBackdrop(shown: boolean): void {
    if (LoginUtil.LoginMain) LoginUtil.LoginMain.backdrop.visible = shown;
  }

  #consent(given: boolean): void {
    this.checkBool = given;
    this.checkBp2.visible = given;
  }

  #openAgreementTip(): void {
    console.debug('doOpenAgreementTip');
    if (!hasAgeTips()) void platform.fireEvent(FireEventType.OPEN_AGREEMENT_TIP);
    else if (showsAgeTips()) void this.protocolView.open('age_tips');
  }

  #askForDeletion(): void {
    LoginUtil.openView('LoginTip', LoginUtil.tr(46), true, true, true).on('confirm', () => {
      platform.logout();
      void LoginUtil.loginSDKReq();
    });
  }

  #authorized(): void {
    platform.authButton?.destroy();
    platform.authButton = undefined;
    // Without consent or on a closed server there is no start yet, and the host asks only once: from now on the player
    // needs the button below.
    this.loginGame.visible = true;
    this.doLoginGame();
  }

  /** The game's scripts are there. If another account signs in meanwhile, its own screen starts the game. */
  #enterGame(): void {
    if (!this.onStage) return;
    if (!page.GameMain) throw new Error("the game's scripts brought no GameMain");
    LoginUtil.GameMain = new page.GameMain();
    stage.addChildAt(LoginUtil.GameMain, 0);
  }

  #showControls(shown: boolean): void {
    // An adapter that the page brings may not say what it handles.
    const hasTips = hasAgeTips() ? showsAgeTips() : platform.handles?.(FireEventType.OPEN_AGREEMENT_TIP);
    this.loginGame.visible = shown;
    this.gpLast.visible = shown;
    this.gpNew.visible = shown && Boolean(LoginUtil.accountData.newServer?.ne);
    show(this.agreementConfigBtn, shown && Boolean(hasTips));
    show(this.logoutBtn, shown && platform.enableFunc(FunctionID.LOGOUT_BTN));
    this.clearCacheBtn.visible = page.clearCache !== undefined;
  }
}

/** Whether the account server has the age tips; else the channel may have a page of its own for them. */
function hasAgeTips(): boolean {
  return [FunctionID.TIPS_AGE, FunctionID.TIPS_SIX_AGE].some((id) => platform.enableFunc(id));
}

function showsAgeTips(): boolean {
  return String(services.gameCfg.channel) !== '38';
}

/** What is hidden in a row leaves no gap. */
function show(part: { visible: boolean; includeInLayout: boolean }, shown: boolean): void {
  part.visible = part.includeInLayout = shown;
}
