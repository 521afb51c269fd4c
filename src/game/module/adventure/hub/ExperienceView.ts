/*
 * Holds the maps of the worlds as sub views and shows the chosen one. Both are registered in
 * childrenCreated, and opening the view selects Earth; the two buttons go through the same
 * selectWorld. The event icon is looked up anew at each opening and when a model that files an
 * event changes.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { worldEvents } from '@/common/hubs/worldBuildings';
import { playerSources } from '@/common/playerSources';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';
import { EarthView } from './EarthView';
import { HeavenView } from './HeavenView';

const WORLD_CLOSED = 801;

/** Each world's button, with its plain picture and that of the chosen one. */
const WORLDS = [
  [ViewConst.Heaven, 'btn2', 'li_btn_tiangct_png', 'li_btn_tiangxz_png'],
  [ViewConst.Earth, 'btn3', 'li_btn_fanjct_png', 'li_btn_fanjXZ_png'],
] as const;

/**
 * Derived from the table above, so a row added there is at once a valid choice for selectWorld.
 */
type World = (typeof WORLDS)[number][0];

/** The way to all modes: the map of one world at a time. */
export class ExperienceView extends skinned(BaseView, 'ExperienceViewSkin') {
  #world: World | undefined;

  override open(): void {
    super.open();
    this.btn1.visible = !services.hasFeature(FunctionID.IOS_EXAMINE_VERIFY_SERVER);
    this.effGp.update();
    this.selectWorld(ViewConst.Earth);
  }

  override updateByModel(model: BaseModel): void {
    super.updateByModel(model);
    // Any other change would throw the event back to where it began to drift.
    if (worldEvents.has(model.controllerId)) this.effGp.update();
  }

  override refresh(): void {
    // The function returns the id of the text that refuses. This button gives one in any case;
    // btn2 gives undefined, and so lets the tap through, once the player has ascended.
    this.btn1.setRefusal(() => WORLD_CLOSED);
    this.btn2.setRefusal(() => (playerSources.hasAscended() ? undefined : WORLD_CLOSED));
  }

  selectWorld(chosen: World): void {
    // A tap on the button of the world already shown ends here and doesn't open it again.
    if (chosen === this.#world) return;
    this.#world = chosen;
    App.ViewManager.open(chosen);
    // Both buttons are painted anew: choosing Heaven gives btn2 li_btn_tiangxz_png and puts btn3
    // back to li_btn_fanjct_png.
    for (const [world, button, plain, selected] of WORLDS)
      this[button].bgStr = world === chosen ? selected : plain;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds([ItemIds.gold, ItemIds.prestige, ItemIds.exp]);
    this.fullDlg.addHomeBottomIds(ViewConst.Experience);
    // selectWorld opens a world by its id alone, so class and parent group have to be known
    // beforehand.
    App.ViewManager.registerSub(ViewConst.Experience, ViewConst.Earth, EarthView, this.subViewGrp);
    App.ViewManager.registerSub(ViewConst.Experience, ViewConst.Heaven, HeavenView, this.subViewGrp);
    this.tap(this.btn2, () => this.selectWorld(ViewConst.Heaven));
    this.tap(this.btn3, () => this.selectWorld(ViewConst.Earth));
  }
}
