import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { OfficialActController } from './cards/OfficialActController';
import { WelfareConfig } from './cards/WelfareConfig';

/**
 * Cards, gifts, invitations, channel perks.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const welfareModules = [
  { name: 'OfficialAct', controller: OfficialActController, configs: [WelfareConfig] },
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof welfareModules> {}
}
