import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { NewCityWarModel } from './NewCityWarModel';

/** The state of the mine war, for cells and for screens of shared families. */
export function warModel(): NewCityWarModel {
  return App.ControllerManager.getControllerModel(ControllerConst.NewCityWar);
}
