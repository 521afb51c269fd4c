import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { XianmoModel } from './XianmoModel';

/** The state of the battle, for the map and its parts. */
export function xianmoModel(): XianmoModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Xianmo);
}
