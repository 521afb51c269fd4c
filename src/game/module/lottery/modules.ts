import type { ModelsOf } from '@/framework/module/ControllerManager';
import { auction } from './auction/auction';
import type { ModuleEntry } from '@/framework/module/Modules';

/**
 * Wheels, draws, boxes, auctions.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const lotteryModules = [
  auction,
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof lotteryModules> {}
}
