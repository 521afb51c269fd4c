import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { WarfareModel } from './WarfareModel';

/** The state of the war, for cells and parts. */
export const warfareModel = (): WarfareModel =>
  App.ControllerManager.getControllerModel(ControllerConst.Warfare);
