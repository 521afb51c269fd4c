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

/** The pictures of this scene and of home, which follows. All were loaded before, and what nothing holds is soon freed. */
const PICTURES = ['loadCreateRes', 'loadhomeRes1'];

/** A new player hears the story and creates a role. */
export class AvatarCreateScene extends BaseScene {
  override onEnter(): void {
    super.onEnter();
    for (const group of PICTURES) App.ResourceUtils.recodeGroup(group);
    this.addLayer(LayerManager.UI_Main);
    this.addLayer(LayerManager.UI_Tips);
    platform.adapterDeal();
    App.ViewManager.open(ViewConst.PlotView);
    App.GameMain.sendLoadEvent(LoadEvent.SCENE_ENTER);
    SoundManager.getInstance().playBg(SoundConst.createAvatar);
    LoginUtil.recordData(RecordConst.ENTER_CREATE);
  }
  override onExit(): void {
    super.onExit();
    for (const group of PICTURES) App.ResourceUtils.destroyGroup(group);
  }
}
