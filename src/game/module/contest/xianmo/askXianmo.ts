import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { XianmoModel } from './XianmoModel';

/** The state of the battle, for the map and its parts. */
export function xianmoModel(): XianmoModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Xianmo);
}

/** Sends a request of the battle. What comes of it arrives by push. */
export function askXianmo(functionId: number, ...args: unknown[]): void {
  App.ControllerManager.applyFunc(ControllerConst.Xianmo, functionId, ...args);
}
