import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { Answer } from '@/framework/module/rows';
import type { CitywarModel } from './CitywarModel';

/** The state of the war, for cells and parts. */
export const citywarModel = (): CitywarModel =>
  App.ControllerManager.getControllerModel(ControllerConst.Citywar);

export const legionModel = () => App.ControllerManager.getControllerModel(ControllerConst.Legion);

/** Sends a request of the war. */
export const askCitywar = (functionId: number, ...args: unknown[]): Promise<Answer> | null =>
  App.ControllerManager.applyFunc(ControllerConst.Citywar, functionId, ...args);
