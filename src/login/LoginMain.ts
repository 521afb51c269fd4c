import { resources } from '@/engine/loader/resources';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { StageUtils } from '@/framework/StageUtils';
import { services } from '@/framework/services';
import { CoverImage } from '@/platform/CoverImage';
import { FireEventType } from '@/platform/FireEventType';
import { page } from '@/platform/page';
import { choosePlatform, platform } from '@/platform/platforms';
import { RecordConst } from '@/platform/RecordConst';
import { LoginUtil } from './LoginUtil';
import { MergeVersionManager } from './MergeVersionManager';

/** The entry of the client: brings what the login screen needs and lets the channel sign the player in. */
export class LoginMain extends Group {
  /** What is seen behind the login stage's screens. */
  readonly backdrop = new CoverImage();

  constructor() {
    super();
    this.touchThrough = true;
    LoginUtil.LoginMain = this;
    this.addChild(this.backdrop);
    services.gameCfg = page._gameCfg_ ?? {};
    services.gameCfg.uuid ||= generateUUID();
    choosePlatform(services.gameCfg.platform);
    LoginUtil.recordData(RecordConst.PAGE_START);
    this.once('addedToStage', this.onAddToStage, this);
    this.once('removedFromStage', () => {
      LoginUtil.LoginMain = undefined;
    });
  }

  onAddToStage(): void {
    resources.setVersionController(new MergeVersionManager(String(services.gameCfg.version ?? '')));
    StageUtils.getInstance().followWindow();
    this.start().catch((error) => {
      console.error(error);
      // Nothing of our own may be there to say it with.
      page.popUiMessage?.('加载失败!');
    });
  }

  async start(): Promise<void> {
    await resources.loadConfig('start.res.json', `${services.gameCfg.resURL ?? ''}resource/`);
    await this.#bringTexts();
    void platform.fireEvent(FireEventType.ANDROID_BGIMG, stage);
    platform.init();
    this.backdrop.source = 'dl_bg_dld_jpg';
    // While the player signs in there is time for the pictures of the next screen, then for the game.
    void resources.loadGroup('login').then(() => page.prepareGame?.());
    await LoginUtil.loginSDKReq();
  }

  /** Without a picture the game goes on, without its texts nobody could read what happens. */
  async #bringTexts(): Promise<void> {
    await resources.loadGroup('start_preload');
    if (LoginUtil.loadStartJson()) return;
    resources.discard('start_json');
    await resources.loadGroup('start_preload');
    if (!LoginUtil.loadStartJson()) throw new Error('the start texts are missing');
  }
}

/** Names this client for as long as the page lives. Not every page has the browser's own function for it. */
function generateUUID(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
