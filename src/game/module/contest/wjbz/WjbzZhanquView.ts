/*
 * Hands the server names from the tournament's model to the shared war zone view at each refresh.
 */
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { WarZoneView } from '@/game/module/contest/shared/WarZoneView';

/** The servers of the tournament. */
export class WjbzZhanquView extends WarZoneView {
  override refresh(): void {
    this.showNames(App.ControllerManager.getControllerModel(ControllerConst.Wjbz).servers);
  }
}
