/*
 * Asks the controller manager for the hunt's model anew at each call.
 */
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { GrandHuntModel } from './GrandHuntModel';

export const huntModel = (): GrandHuntModel =>
  App.ControllerManager.getControllerModel(ControllerConst.GrandHunt);
