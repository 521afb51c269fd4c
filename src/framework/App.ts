import { DisplayUtils } from './DisplayUtils';
import { DBUtils } from './effects/DBUtils';
import { MCUtils } from './effects/MCUtils';
import { MathUtils } from './helpers/MathUtils';
import { ControllerManager } from './module/ControllerManager';
import { ByteArrayMsgByJson } from './net/ByteArrayMsgByJson';
import { Http } from './net/Http';
import { MessageCenter } from './net/MessageCenter';
import { Socket } from './net/Socket';
import { session } from './net/session';
import { XxteaUtils } from './net/XxteaUtils';
import { ResourceUtils } from './ResourceUtils';
import { StageUtils } from './StageUtils';
import { type PageConfiguration, services } from './services';
import { SoundManager } from './sound/SoundManager';
import { DelayOptManager } from './timer/DelayOptManager';
import { TimerManager } from './timer/TimerManager';
import { tr } from './tr';
import { SceneManager } from './view/SceneManager';
import { ViewManager } from './view/ViewManager';

/** What modules need of the game entry. */
interface GameEntry {
  sendLoadEvent(type: string): void;
}

/** The services of the framework in one place. Each comes into being on first use. */
export class App {
  static readonly tr = tr;

  /** The game entry, from its construction on. */
  static GameMain: GameEntry;
  /** Set once the home resources are loaded; until then no screen hears of changes. */
  static readyNotify = false;
  /** `EncryptKey` is the key of the forms sent to the account server: a setting, so it is empty until it is read. */
  static readonly GlobalData = { EncryptKey: '' };

  static get ControllerManager(): ControllerManager {
    return ControllerManager.getInstance();
  }
  static get DBUtils(): DBUtils {
    return DBUtils.getInstance();
  }
  static get DelayOptManager(): DelayOptManager {
    return DelayOptManager.getInstance();
  }
  static get DisplayUtils(): DisplayUtils {
    return DisplayUtils.getInstance();
  }
  static get Http(): Http {
    return Http.getInstance();
  }
  static get MathUtils(): MathUtils {
    return MathUtils.getInstance();
  }
  static get MCUtils(): MCUtils {
    return MCUtils.getInstance();
  }
  static get MessageCenter(): MessageCenter {
    return MessageCenter.getInstance();
  }
  static get ResourceUtils(): ResourceUtils {
    return ResourceUtils.getInstance();
  }
  static get SceneManager(): SceneManager {
    return SceneManager.getInstance();
  }
  static get Socket(): Socket {
    return Socket.getInstance();
  }
  static get SoundManager(): SoundManager {
    return SoundManager.getInstance();
  }
  static get StageUtils(): StageUtils {
    return StageUtils.getInstance();
  }
  static get TimerManager(): TimerManager {
    return TimerManager.getInstance();
  }
  static get ViewManager(): ViewManager {
    return ViewManager.getInstance();
  }
  static get XxteaUtils(): XxteaUtils {
    return XxteaUtils.getInstance();
  }

  /** The page configuration, the very record that the login stage reads. */
  static get gameCfg(): PageConfiguration {
    return services.gameCfg;
  }

  /** The session key: empty until the game-server login, new at every login. */
  static get ProxyUserKey(): string {
    return session.key;
  }
  static set ProxyUserKey(key: string) {
    session.key = key;
  }

  /** Starts the services up; the game entry calls it when it is constructed. */
  static init(gameMain: GameEntry): void {
    App.GameMain = gameMain;
    App.GlobalData.EncryptKey = String(services.gameCfg.formKey ?? '');
    App.Http.initServer(String(services.gameCfg.accURL ?? ''));
    App.Socket.initServer(new ByteArrayMsgByJson());
  }
}
