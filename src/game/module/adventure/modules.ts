import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { ExperienceController } from './hub/ExperienceController';
import { PlayCollConfig } from './hub/PlayCollConfig';

/**
 * Dungeons, towers, bosses, expeditions and their hubs.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const adventureModules = [
  { name: 'Experience', controller: ExperienceController, configs: [PlayCollConfig] },
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof adventureModules> {}
}
