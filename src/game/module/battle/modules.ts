import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { FightConfig } from './fight/FightConfig';
import { FightController } from './fight/FightController';
import { FightLookConfig } from './fight/FightLookConfig';

/**
 * The replay of fights.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const battleModules = [
  { name: 'Fight', controller: FightController, configs: [FightConfig, FightLookConfig] },
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof battleModules> {}
}
