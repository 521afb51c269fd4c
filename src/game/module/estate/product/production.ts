import { step } from '@/common/growth/step';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { ProductModel } from './ProductModel';

/** The state of the buildings, as it is now. */
export function production(): ProductModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Product);
}

/** How many times the player holds all of these materials. */
export function timesAffordable(materials: string, countOf?: (itemId: number) => number): number {
  const times = step({ cost: materials }, countOf).cost.flatMap(({ v, held }) =>
    v ? Math.floor(held / v) : [],
  );
  return times.length ? Math.min(...times) : 0;
}
