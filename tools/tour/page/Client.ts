import { stage } from '@/engine/Stage';
import { App } from '@/framework/App';
import { SceneConsts } from '@/framework/view/SceneManager';
import { LoginMain } from '@/login/LoginMain';
import { LoginUtil } from '@/login/LoginUtil';
import type { LoginView } from '@/login/LoginView';
import { loadSingleScript } from '../../../resource/js/loadScripts';
import '@/login/loginScreens';
import { page } from '@/platform/page';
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
      void import('@/game/main').then(() => loaded.call(receiver));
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
