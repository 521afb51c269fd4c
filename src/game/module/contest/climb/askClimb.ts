import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { Answer } from '@/framework/module/rows';
import type { ClimbModel } from './ClimbModel';

/** The state of the tower, for the map and its parts. */
export const climbModel = (): ClimbModel => App.ControllerManager.getControllerModel(ControllerConst.Climb);

/** Sends a request of the tower. */
export const askClimb = (functionId: number, ...args: unknown[]): Promise<Answer> | null =>
  App.ControllerManager.applyFunc(ControllerConst.Climb, functionId, ...args);
