import { SettingIds, UserSettingIds } from '@/common/config/SettingIds';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { SoundManager } from '@/framework/sound/SoundManager';
import { LayerManager } from '@/framework/view/layers';
import { HelpBtnItem } from './HelpBtnItem';
import { HelpView } from './HelpView';
import { SettingConst } from './SettingConst';
import { SettingModel } from './SettingModel';
import { SettingSwitch } from './SettingSwitch';
import { SettingView } from './SettingView';

const REDEEMED = 3423;

/** What is heard as soon as it changes. */
const SOUNDS = [SettingIds.playMusic, SettingIds.playSound];

registerComponents('setting', { HelpBtnItem, SettingSwitch });

export class SettingController extends BaseController<SettingModel> {
  /** The options that music and sounds follow now; they start with both on. */
  #heard = SOUNDS.join();

  constructor() {
    super(ControllerConst.Setting, new SettingModel());
    this.views(LayerManager.UI_Main, { Setting: SettingView, Help: HelpView });
    const merge = (body: object) => {
      this.model.updateData(body);
      this.#tune();
    };
    this.requests<{ opt: string; n: string }>({
      SETTING_LOAD_REQ: {
        load: '加载设置数据完成',
        merge,
        refused: () => {
          // Then every option is off until the server says more.
          this.model.isKnown = true;
        },
      },
      SETTING_SELECT_REQ: {
        body: (opt: string) => ({ opt }),
        repeats: true,
        merge: ({ opt }) => {
          this.model.flip(opt);
          this.#tune();
        },
      },
      SETTING_SET_REQ: {
        body: (k: string, v: string) => ({ k, v }),
        repeats: true,
        merge,
        after: () => {
          App.ControllerManager.getControllerModel(ControllerConst.Avatar).isOnlineTime = true;
        },
      },
      SETTING_CDKEY_REQ: {
        body: (cdkey: string) => ({ cdkey }),
        merge: ({ n }) => {
          this.model.cdkeyGiftName = n;
        },
        toast: REDEEMED,
      },
    });
    this.pushes({ SETTING_PUSH: { merge } });
    this.registerFunc(SettingConst.RESET_STATE, this.resetState);

    services.resetState = (goesOn) => this.resetState(goesOn);
    services.storeSetting = (id, value) => void this.applyFunc(ProtoType.SETTING_SET_REQ, id, value);
    services.hasSetting = (id) => {
      if (!this.model.isKnown) return undefined;
      return id === UserSettingIds.authorization ? this.model.getIsAuthor() : this.model.getHasId(id);
    };
  }

  resetState(keepsHome = false): void {
    App.ControllerManager.resetState();
    if (keepsHome) return;
    App.ViewManager.close(ViewConst.HomeBase);
    App.SoundManager.stopBg();
    // Else it would come back with the player who only looks away from the list of servers for a moment.
    App.SoundManager.currBg = '';
  }

  /** Music and sounds follow their options at once. The others leave alone what plays, or is silent for a while. */
  #tune(): void {
    const heard = SOUNDS.filter((id) => this.model.getHasId(id)).join();
    if (heard === this.#heard) return;
    this.#heard = heard;
    SoundManager.updateBgSetting();
  }
}
