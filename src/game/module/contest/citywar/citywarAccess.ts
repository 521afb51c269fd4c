import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { CitywarModel } from './CitywarModel';

/** The state of the war, for cells and parts. */
export const citywarModel = (): CitywarModel =>
  App.ControllerManager.getControllerModel(ControllerConst.Citywar);

export const legionModel = () => App.ControllerManager.getControllerModel(ControllerConst.Legion);
