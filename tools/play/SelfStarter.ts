import { stage } from '@/engine/Stage';
import { App } from '@/framework/App';
import { SceneConsts } from '@/framework/view/SceneManager';
import { LoginMain } from '@/login/LoginMain';
import { LoginUtil } from '@/login/LoginUtil';
import type { LoginView } from '@/login/LoginView';
import { loadSingleScript } from '../../resource/js/loadScripts';
import '@/login/loginScreens';
import { page } from '@/platform/page';

/** Where a login ends: at home, or where a newcomer makes a role. */
const SCENES: unknown[] = [SceneConsts.HOME, SceneConsts.AVATAR_CREATE];

/** The client as its own page starts it, played by accounts that sign in by themselves. */
export class SelfStarter {
  #account = '';

  /** Takes the way to wait until a condition holds. */
  constructor(private readonly until: (holds: () => unknown) => Promise<void>) {}

  async start(account: string): Promise<void> {
    this.#account = account;
    await loadSingleScript('config.js');
    page.InnerSdk = { login: (callback) => callback({ acc: this.#account, pwd: 'any' }) };
    page.gameStar = (_first, _second, loaded, receiver) => {
      void import('@/game/main').then(() => loaded.call(receiver));
    };
    await stage.start({ host: document.body });
    this.stageStarted();
    stage.addChild(new LoginMain());
    await this.#enter();
  }

  /** Leaves what is played and enters as another account. */
  async change(account: string): Promise<void> {
    this.#account = account;
    await LoginUtil.loginSDKReq();
    await this.#enter();
  }

  /** The last moment before the client's first screen. */
  protected stageStarted(): void {}

  async #enter(): Promise<void> {
    await this.until(() => LoginUtil.isViewOpen('LoginView'));
    const login = LoginUtil.getOpenView<LoginView>('LoginView')!;
    login.checkBool = true;
    login.doLoginGame();
    await this.until(
      () =>
        App.readyNotify &&
        SCENES.includes(App.SceneManager.getCurrScene()) &&
        !LoginUtil.isViewOpen('LoginView'),
    );
  }
}
