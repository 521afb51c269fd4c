import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { rebates } from './rebate/rebates';

/**
 * Rebates, packs, funds, sales, carnivals, rank races.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const offerModules = [
  ...rebates,
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof offerModules> {}
}
