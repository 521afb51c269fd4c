/*
 * Lists the contest modules, a row for each with its name, its controller class and its config
 * classes, and derives global typing from that same list. `as const` keeps the names and classes
 * as exact types, while `satisfies` checks the rows against `ModuleEntry` without widening them.
 * `ModelsOf` then reads those exact types, so a new row reaches `ControllerModels` with no second
 * edit. The rows hold the classes themselves; nothing is instantiated here.
 */
import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { ArenaConfig } from './arena/ArenaConfig';
import { ArenaController } from './arena/ArenaController';
import { ArenaPlusConfig } from './arenaplus/ArenaPlusConfig';
import { ArenaPlusController } from './arenaplus/ArenaPlusController';
import { BattlefieldConfig } from './battlefield/BattlefieldConfig';
import { BattlefieldController } from './battlefield/BattlefieldController';
import { CitywarConfig } from './citywar/CitywarConfig';
import { CitywarController } from './citywar/CitywarController';
import { CrossmacthConfig } from './crossmacth/CrossmacthConfig';
import { CrossmacthController } from './crossmacth/CrossmacthController';
import { ImmmatchConfig } from './immmatch/ImmmatchConfig';
import { ImmmatchController } from './immmatch/ImmmatchController';
import { NewcitywarConfig } from './newcitywar/NewcitywarConfig';
import { NewCityWarController } from './newcitywar/NewCityWarController';
import { WjbzConfig } from './wjbz/WjbzConfig';
import { WjbzController } from './wjbz/WjbzController';
import { ClimbConfig } from './climb/ClimbConfig';
import { ClimbController } from './climb/ClimbController';
import { WarfareConfig } from './warfare/WarfareConfig';
import { WarfareController } from './warfare/WarfareController';
import { XianmoConfig } from './xianmo/XianmoConfig';
import { XianmoController } from './xianmo/XianmoController';

/**
 * Arenas, wars, tournaments.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const contestModules = [
  { name: 'Arena', controller: ArenaController, configs: [ArenaConfig] },
  { name: 'ArenaPlus', controller: ArenaPlusController, configs: [ArenaPlusConfig] },
  { name: 'Battlefield', controller: BattlefieldController, configs: [BattlefieldConfig] },
  { name: 'Citywar', controller: CitywarController, configs: [CitywarConfig] },
  { name: 'Crossmacth', controller: CrossmacthController, configs: [CrossmacthConfig] },
  { name: 'Immmatch', controller: ImmmatchController, configs: [ImmmatchConfig] },
  { name: 'NewCityWar', controller: NewCityWarController, configs: [NewcitywarConfig] },
  { name: 'Wjbz', controller: WjbzController, configs: [WjbzConfig] },
  { name: 'Climb', controller: ClimbController, configs: [ClimbConfig] },
  { name: 'Warfare', controller: WarfareController, configs: [WarfareConfig] },
  { name: 'Xianmo', controller: XianmoController, configs: [XianmoConfig] },
] as const satisfies readonly ModuleEntry[];

/**
 * Reaches the global scope from inside a module, which the imports above make this file. It exists
 * for the type checker alone and leaves no code at run time.
 */
declare global {
  // The body stays empty because the members come from the list's type. It has to be an interface:
  // declarations of one interface merge, whereas a second type alias of the same name would be an
  // error.
  interface ControllerModels extends ModelsOf<typeof contestModules> {}
}
