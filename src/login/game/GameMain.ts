import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { sharedPictures } from '@/common/sharedPictures';
import { isOnline } from '@/common/whenOnline';
import { resources } from '@/engine/loader/resources';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { addTheme, type Theme } from '@/engine/ui/theme';
import { App } from '@/framework/App';
import type { GameTables } from '@/framework/config/Table';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { loginState } from '@/framework/loginState';
import { applyFunc } from '@/framework/module/applyFunc';
import { Modules } from '@/framework/module/Modules';
import { SocketConst } from '@/framework/net/SocketConst';
import { services } from '@/framework/services';
import { SoundManager } from '@/framework/sound/SoundManager';
import { SceneConsts } from '@/framework/view/SceneManager';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import type { GameEntry } from '@/platform/page';
import { platform } from '@/platform/platforms';
import { RecordConst } from '@/platform/RecordConst';
import { LoginUtil } from '../LoginUtil';
import { AvatarCreateScene } from './AvatarCreateScene';
import { HomeScene } from './HomeScene';
import { LoadEvent } from './LoadEvent';
import { LoginConst } from './LoginConst';
import { LoginController } from './LoginController';
import { SelectServerScene } from './SelectServerScene';
import { SessionCodec } from './SessionCodec';
import { unpackTables } from './unpackTables';

/** The group of what all screens share. */
const SHARED = 'sharedRes';
const CONFIGURATION = 'config_bz';
/** The skins belong to the scripts, so they lie beside the page, not on the resource server. */
const THEME = 'resource/default.thm.json';
/** They lie at the same place everywhere, so they are on their way before the configuration is read. */
const LARGE_FILES = [THEME, CONFIGURATION];
/** How often the resources that nobody uses any more are freed, in milliseconds. */
const SWEEP = 24_000;

/**
 * The entry of the game. It brings what the game is made of, logs in at the game server, loads the modules and opens
 * the first scene. Every later login takes the same road from the login on.
 */
export class GameMain extends Group implements GameEntry {
  /** Set once the modules have their tables and are registered, which holds for the whole run. */
  #hasModules = false;
  /** The tables, until the modules have them. */
  #tables: GameTables | undefined;
  /** Counts the starts and loads: a newer one leaves the older behind, and so does the player who goes away. */
  #load = 0;

  constructor() {
    super();
    this.touchThrough = true;
    App.init(this);
    App.Socket.initServer(new SessionCodec());
    App.MessageCenter.addListener(LoadEvent.LOGIN_COMPLETE, this.loginComplete, this);
    App.MessageCenter.addListener(LoadEvent.DATA_LOAD_COMPLETE, this.prepareScene, this);
    this.once('addedToStage', this.onAddToStage, this);
    LoginUtil.recordData(RecordConst.MAIN_START);
  }

  onAddToStage(): void {
    App.StageUtils.startFullscreenAdaptation(720, 1280);
    this.initScene();
    this.initLifecycle();
    App.TimerManager.doTimer(SWEEP, 0, () => App.ResourceUtils.destroyRes(), this);
    this.loginToServer();
  }

  /** Logs in at the chosen server, after bringing whatever is still missing for that. */
  loginToServer(): void {
    if (this.#hasModules || this.#tables) this.#logIn();
    else void this.#prepare();
  }

  selectServer(): void {
    this.#load++;
    App.SceneManager.runScene(SceneConsts.SELECTSERVER);
  }

  leave(): void {
    this.#load++;
    this.#endSession();
    const scene = App.SceneManager.getCurrScene();
    if (scene !== undefined) App.SceneManager.getScene(scene)?.onExit();
  }

  /** Tells how far the entry is, by an event of `LoadEvent`. */
  sendLoadEvent(type: string): void {
    App.MessageCenter.dispatch(type);
  }

  initScene(): void {
    const { SceneManager } = App;
    SceneManager.register(SceneConsts.SELECTSERVER, new SelectServerScene());
    SceneManager.register(SceneConsts.AVATAR_CREATE, new AvatarCreateScene());
    SceneManager.register(SceneConsts.HOME, new HomeScene());
  }

  /** Nothing is heard from a client that nobody sees. What else has to pause listens to the stage itself. */
  initLifecycle(): void {
    stage.on('pause', SoundManager.pause);
    stage.on('resume', SoundManager.resume);
  }

  async loadResConfig(): Promise<void> {
    step(1, RecordConst.DEFAULT_RES_LOAD_START);
    App.ResourceUtils.addConfig('default.res.json', resourceFolder());
    await App.ResourceUtils.loadConfig();
  }

  async LoadSkin(): Promise<void> {
    step(2, RecordConst.THEME_LOAD_START);
    const theme = await resources.getResAsync<Theme>(THEME);
    if (!theme?.skins) throw missing(THEME);
    addTheme(theme);
  }

  async preloadResource(): Promise<void> {
    step(3, RecordConst.PRE_RESOURCE_LOAD_START);
    // These stay for good.
    App.ResourceUtils.recodeGroup('preload');
    const failed = await App.ResourceUtils.loadGroup('preload', {
      onProgress: (loaded, total) => console.debug(`游戏资源加载(${loaded}/${total})`),
    });
    // The game goes on without a picture, never without its tables.
    if (failed.includes(CONFIGURATION)) throw missing(CONFIGURATION);
  }

  startGame(): void {
    // Only one channel knows this event, so it has no name in the table of events.
    void platform.fireEvent('collect', 'LoadCompleted');
    void platform.fireEvent(FireEventType.OPPO_DATA, 'load_res_complete');
    const { ControllerManager } = App;
    if (!ControllerManager.isExists(ControllerConst.Login)) {
      ControllerManager.register(ControllerConst.Login, new LoginController());
    }
    this.#logIn();
  }

  async loginComplete(): Promise<void> {
    try {
      await this.loading();
    } catch (error) {
      LoginUtil.recordData(RecordConst.PROTOCOL_PRE_LOAD_ERROR);
      console.error('加载出错：', error, '请重新登陆。');
      // A server that can't bring the role may never do so, and the player can still choose another one.
      if (LoginUtil.isViewOpen('LoginView')) this.#endSession();
      void platform.fireEvent(FireEventType.LOGINERROR);
    }
  }

  /** Loads all modules, the first time with their tables. One that a lost connection cuts off ends in silence. */
  async loading(): Promise<void> {
    const load = ++this.#load;
    LoginUtil.recordData(RecordConst.PROTOCOL_PRE_LOAD_START);
    if (!this.#hasModules) {
      const tables = this.#tables;
      this.#tables = undefined;
      if (!tables) throw missing(CONFIGURATION);
      this.initConfig(tables);
      this.initModule();
      this.#hasModules = true;
    } else if (!loginState.accountData.reconnect) App.ControllerManager.resetModel();
    LoginUtil.recordData(RecordConst.AVATARL_LOAD_REQ);
    if (!(await Modules.getInstance().load())) return;
    LoginUtil.recordData(RecordConst.PROTOCOL_PRE_LOAD_FINISH);
    await this.loadHomeRes();
    // On a connection that has come back meanwhile the player first has to be logged in, which loads all anew.
    if (load === this.#load && isOnline()) this.prevResLoaded();
  }

  /** Hands the tables to the modules. What they were packed in is freed; should it be broken, the next try gets another. */
  initConfig(tables: GameTables): void {
    resources.discard(CONFIGURATION);
    Modules.getInstance().initConfig(tables);
  }

  initModule(): void {
    const currencies = [ItemIds.gold, ItemIds.stone].map((id) => ItemConfig.getItemIcon(id)).filter(Boolean);
    const frames = AvatarConfig.quality.rows.flatMap(({ quaimage }) => quaimage || []);
    App.ResourceUtils.createGroup(SHARED, [...sharedPictures, ...new Set([...currencies, ...frames])]);
    App.ResourceUtils.recodeGroup(SHARED);
    Modules.getInstance().register();
  }

  /** Brings the pictures of the first scene. */
  async loadHomeRes(): Promise<void> {
    const avatar = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    const hasAscended = App.ControllerManager.getControllerModel(ControllerConst.Immortal)?.fl;
    if (avatar.avatarInfo.ff) App.ResourceUtils.createGroup('loadBodyRes', avatar.getLoadBodyRes());
    const figure = avatar.avatarInfo.ff ? 'loadBodyRes' : 'loadCreateRes';
    const home = hasAscended ? 'loadhomeRes2' : 'loadhomeRes1';
    LoginUtil.loadResStr = LoginUtil.tr(28);
    LoginUtil.loadingState = 5;
    await App.ResourceUtils.loadGroups('preloadRes', [SHARED, figure, home], this);
  }

  /** Shows how far the pictures of the first scene are. */
  onProgress(loaded: number, total: number): void {
    const isDetailed = platform.enableFunc(FunctionID.IOS_DEMAND);
    LoginUtil.loadResStr = isDetailed ? `${LoginUtil.tr(27)}${loaded}/${total}` : LoginUtil.tr(28);
  }

  prevResLoaded(): void {
    const { ff } = App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo;
    const { reconnect } = loginState.accountData;
    console.debug('预加载资源结束', ff, !reconnect);
    // Who was at home when the connection was lost goes on where he was.
    const goesOn = ff && reconnect && App.SceneManager.getCurrScene() === SceneConsts.HOME;
    if (!goesOn) this.sendLoadEvent(LoadEvent.DATA_LOAD_COMPLETE);
    App.readyNotify = true;
    LoginUtil.closeLoginViews();
    if (goesOn) App.MessageCenter.dispatch(SocketConst.GAME_RETURN);
  }

  prepareScene(): void {
    const { ff, cr } = App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo;
    services.guide.start();
    if (ff) void platform.fireEvent(FireEventType.OPPO_DATA, 'game_scene');
    App.SceneManager.runScene(ff ? SceneConsts.HOME : SceneConsts.AVATAR_CREATE);
    if (cr) void platform.fireEvent(FireEventType.UPDATEROLE, FireEventType.CREATEROLE);
    void platform.fireEvent(FireEventType.UPDATEROLE, FireEventType.CHANGEROLE);
  }

  async #prepare(): Promise<void> {
    const load = ++this.#load;
    askAhead();
    try {
      await this.loadResConfig();
      await this.LoadSkin();
      await this.preloadResource();
      // Before the login: what the server says right after it is for modules that are there at once.
      const tables = await unpackedTables();
      if (load !== this.#load) return;
      this.#tables = tables;
      this.startGame();
    } catch (error) {
      console.error(error);
      if (load !== this.#load) return;
      // The next try asks again for all that is missing, at once.
      for (const name of LARGE_FILES) if (!resources.getRes(name)) resources.destroyRes(name);
      void platform.fireEvent(FireEventType.LOGINERROR);
    }
  }

  #endSession(): void {
    applyFunc(LoginConst.LEAVE_GAME);
  }

  #logIn(): void {
    LoginUtil.loadingState = 4;
    applyFunc(LoginConst.ROLE_LOGIN_REQ);
  }
}

function resourceFolder(): string {
  return `${services.gameCfg.resURL ?? ''}resource/`;
}

/** Lets all that is large come side by side. */
function askAhead(): void {
  const tables = { name: CONFIGURATION, type: 'bin', url: 'config/config.bz' } as const;
  resources.addConfig({ groups: [], resources: [tables] }, resourceFolder());
  for (const name of LARGE_FILES) {
    // On a slow line one has to wait for the others.
    resources.hold(name);
    void resources.getResAsync(name);
  }
}

/** The tables; undefined when they are broken, which stops the loading of the modules. */
async function unpackedTables(): Promise<GameTables | undefined> {
  const packed = resources.getRes<Uint8Array>(CONFIGURATION);
  try {
    return packed && (await unpackTables(packed));
  } catch (error) {
    console.error(error);
    return undefined;
  }
}

/** Without this resource there is no game. The next try asks for it again, whatever has come under its name. */
function missing(name: string): Error {
  resources.discard(name);
  return new Error(`${name} is missing`);
}

/** Notes how far the start is, for the player and for the channel. */
function step(state: number, point: number): void {
  LoginUtil.loadingState = state;
  LoginUtil.recordData(point);
}
