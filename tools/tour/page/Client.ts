import { loadSingleScript } from '../../../resource/js/loadScripts';
import { stage } from '../../../src/engine/Stage';
import { App } from '../../../src/framework/App';
import { SceneConsts } from '../../../src/framework/view/SceneManager';
import { LoginMain } from '../../../src/login/LoginMain';
import { LoginUtil } from '../../../src/login/LoginUtil';
import type { LoginView } from '../../../src/login/LoginView';
import '../../../src/login/loginScreens';
import { page } from '../../../src/platform/page';
import { Notes } from './Notes';
import { takeTime, until } from './time';
import { watchRequests, watchResources } from './watch';

/** Where a login ends: at home, or where a newcomer makes a role. */
const SCENES: unknown[] = [SceneConsts.HOME, SceneConsts.AVATAR_CREATE];

/** The client as its own page starts it, played by accounts that sign in by themselves. */
export class Client {
  #account = '';

  /** Notes what the client asks for in vain. */
  constructor(notes = new Notes()) {
    watchRequests(notes);
    watchResources(notes);
  }

  async start(account: string): Promise<void> {
    this.#account = account;
    await loadSingleScript('config.js');
    page.InnerSdk = { login: (callback) => callback({ acc: this.#account, pwd: 'any' }) };
    page.gameStar = (_first, _second, loaded, receiver) => {
      void import('../../../src/game/main').then(() => loaded.call(receiver));
    };
    await stage.start({ host: document.body });
    // The browser's own frames would run between ours.
    stage.frameRate = 0.001;
    takeTime();
    stage.addChild(new LoginMain());
    await this.#enter();
  }

  /** Leaves what is played and enters as another account. */
  async change(account: string): Promise<void> {
    this.#account = account;
    await LoginUtil.loginSDKReq();
    await this.#enter();
  }

  async #enter(): Promise<void> {
    await until(() => LoginUtil.isViewOpen('LoginView'));
    const login = LoginUtil.getOpenView<LoginView>('LoginView')!;
    login.checkBool = true;
    login.doLoginGame();
    await until(
      () =>
        App.readyNotify &&
        SCENES.includes(App.SceneManager.getCurrScene()) &&
        !LoginUtil.isViewOpen('LoginView'),
    );
  }
}
