import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';

/**
 * Realms, methods, equipment, treasures, pets and every other way to grow; battle arrays.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const growthModules = [
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof growthModules> {}
}
