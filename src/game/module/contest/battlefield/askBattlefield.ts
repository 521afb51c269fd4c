/*
 * Gives cells and parts two ways to the battle royale's controller: one to read its model, one to
 * call a function of it by id, which may yield null instead of a promise.
 */
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { Answer } from '@/framework/module/rows';
import type { BattlefieldModel } from './BattlefieldModel';

/** The state of the battle royale, for cells and parts. */
export const battlefieldModel = (): BattlefieldModel =>
  App.ControllerManager.getControllerModel(ControllerConst.Battlefield);

export const askBattlefield = (functionId: number, ...args: unknown[]): Promise<Answer> | null =>
  App.ControllerManager.applyFunc(ControllerConst.Battlefield, functionId, ...args);
