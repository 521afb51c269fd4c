import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { Answer } from '@/framework/module/rows';
import type { WarfareModel } from './WarfareModel';

/** The state of the war, for cells and parts. */
export const warfareModel = (): WarfareModel =>
  App.ControllerManager.getControllerModel(ControllerConst.Warfare);

/** Sends a request of the war. */
export const askWarfare = (functionId: number, ...args: unknown[]): Promise<Answer> | null =>
  App.ControllerManager.applyFunc(ControllerConst.Warfare, functionId, ...args);
