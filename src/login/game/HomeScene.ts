/*
 * Builds the home screen on entry: it adds the layers, opens the head, the bottom bar and the base
 * view, announces the arrival to the modules and arranges for the music to follow. Leaving the
 * scene takes back what still waits on a timer, so the two methods belong together.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { SoundConst } from '@/framework/sound/SoundConst';
import { SoundManager } from '@/framework/sound/SoundManager';
import { BaseScene } from '@/framework/view/BaseScene';
import { LayerManager } from '@/framework/view/layers';
import { platform } from '@/platform/platforms';
import { RecordConst } from '@/platform/RecordConst';
import { LoginUtil } from '../LoginUtil';
import { LoadEvent } from './LoadEvent';

/** Milliseconds until the music, which leaves the first moment to the screens. */
const MUSIC_DELAY = 3000;

/** Where the player is at home, and where all screens of the game open. */
export class HomeScene extends BaseScene {
  override onEnter(): void {
    super.onEnter();
    const { GAME, UI_Main, FIXED_UI, UI_Popup, UI_Tips, GUIDE } = LayerManager;
    for (const layer of [GAME, UI_Main, FIXED_UI, UI_Popup, UI_Tips, GUIDE]) this.addLayer(layer);
    platform.adapterDeal();
    App.ViewManager.open(ViewConst.HomeHead, [ItemIds.Power, ItemIds.stone, ItemIds.exp]);
    App.ViewManager.open(ViewConst.HomeBottom, ViewConst.HomeBase);
    App.ViewManager.open(ViewConst.HomeBase);
    App.GameMain.sendLoadEvent(LoadEvent.SCENE_ENTER);
    // Registered under this scene, which is how `removeAll(this)` in onExit finds it. Whoever
    // leaves home within the three seconds must not hear its music start over the next scene.
    App.TimerManager.doTimer(MUSIC_DELAY, 1, this.#playMusic, this);
    LoginUtil.recordData(RecordConst.ENTER_HOME);
  }

  override onExit(): void {
    App.TimerManager.removeAll(this);
    super.onExit();
  }

  #playMusic(): void {
    SoundManager.getInstance().playSceneBg(SoundConst.base);
  }
}
