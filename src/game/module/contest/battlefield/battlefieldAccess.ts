import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { BattlefieldModel } from './BattlefieldModel';

/** The state of the battle royale, for cells and parts. */
export const battlefieldModel = (): BattlefieldModel =>
  App.ControllerManager.getControllerModel(ControllerConst.Battlefield);
