import { App } from '../App';
import type { ArgumentsOf, Callable, ResultOf } from './functionTypes';

/**
 * Calls a function of a module, or sends its request, for what has no module of its own: cells, parts, helpers. The id
 * alone says whose it is.
 */
export function applyFunc<Id extends number>(
  functionId: Callable<Id>,
  ...args: ArgumentsOf<Id>
): ResultOf<Id> | null {
  const { ControllerManager } = App;
  return ControllerManager.applyFunc<Id>(ControllerManager.ownerOf(functionId), functionId, ...args);
}
