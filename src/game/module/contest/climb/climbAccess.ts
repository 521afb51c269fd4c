import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { ClimbModel } from './ClimbModel';

/** The state of the tower, for the map and its parts. */
export const climbModel = (): ClimbModel => App.ControllerManager.getControllerModel(ControllerConst.Climb);
