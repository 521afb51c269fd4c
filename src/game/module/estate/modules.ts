/*
 * Lists the modules of this area as data, each a name with its controller class and the config
 * classes that belong to it. Nothing is constructed here; the list only refers to the classes. The
 * same list also feeds the type of the global model registry, so an entry added to it extends
 * both.
 */
import { ClanEscortController } from './clan/escort/ClanEscortController';
import { ClanEscortConfig } from './clan/escort/ClanEscortConfig';
import { ClanarenaController } from './clan/drill/ClanarenaController';
import { ClanarenaConfig } from './clan/drill/ClanarenaConfig';
import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { SectController } from './sect/SectController';
import { SectsConfig } from './sect/SectsConfig';
import { BeastActConfig } from './beast/BeastActConfig';
import { BeastActController } from './beast/BeastActController';
import { BeastConfig } from './beast/BeastConfig';
import { BeastController } from './beast/BeastController';
import { ClanConfig } from './clan/ClanConfig';
import { ClanController } from './clan/ClanController';
import { CaveController } from './cave/CaveController';
import { ResourceConfig } from './cave/ResourceConfig';
import { ProductController } from './product/ProductController';
import { ProductConfig } from './product/ProductConfig';

/**
 * Cave and production, beasts, the clan, the sect career.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const estateModules = [
  { name: 'Sect', controller: SectController, configs: [SectsConfig] },
  { name: 'Cave', controller: CaveController, configs: [ResourceConfig] },
  { name: 'Product', controller: ProductController, configs: [ProductConfig] },
  { name: 'Beast', controller: BeastController, configs: [BeastConfig] },
  { name: 'BeastAct', controller: BeastActController, configs: [BeastActConfig] },
  { name: 'Clan', controller: ClanController, configs: [ClanConfig] },
  { name: 'ClanEscort', controller: ClanEscortController, configs: [ClanEscortConfig] },
  { name: 'ClanPVP', controller: ClanarenaController, configs: [ClanarenaConfig] },
] as const satisfies readonly ModuleEntry[];

/**
 * Interfaces of the same name merge, so this adds the models of these modules to
 * `ControllerModels` without a central list. It works from the type of the array, whose literal
 * names `as const` keeps; were they widened to string, a model could no longer be told by its
 * module's name.
 */
declare global {
  interface ControllerModels extends ModelsOf<typeof estateModules> {}
}
