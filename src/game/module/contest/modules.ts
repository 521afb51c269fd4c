import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { ArenaConfig } from './arena/ArenaConfig';
import { ArenaController } from './arena/ArenaController';

/**
 * Arenas, wars, tournaments.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const contestModules = [
  { name: 'Arena', controller: ArenaController, configs: [ArenaConfig] },
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof contestModules> {}
}
