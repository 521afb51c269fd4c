import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';

/**
 * Festivals, holidays, anniversaries and their games.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const festivalModules = [
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof festivalModules> {}
}
