import { step } from '@/common/growth/step';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { Answer } from '@/framework/module/rows';
import type { ProductModel } from './ProductModel';

/** The state of the buildings, as it is now. */
export function production(): ProductModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Product);
}

/** Calls a function of the module, for what is no screen. */
export function order(functionId: number, ...args: unknown[]): Promise<Answer> | null {
  return App.ControllerManager.applyFunc(ControllerConst.Product, functionId, ...args);
}

/** How many times the player holds all of these materials. */
export function timesAffordable(materials: string, countOf?: (itemId: number) => number): number {
  const times = step({ cost: materials }, countOf).cost.flatMap(({ v, held }) =>
    v ? Math.floor(held / v) : [],
  );
  return times.length ? Math.min(...times) : 0;
}
