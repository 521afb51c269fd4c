/*
 * Ties the player modules to their controllers and configs as plain data, and derives types from
 * that same data. The array names a controller for each module, with its config classes where it
 * has them. The global declaration then reads the array's type, so a model looked up through the
 * controller manager is typed without a second list to keep in step.
 */
import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { AvatarController } from './avatar/AvatarController';
import { OpenguideConfig } from './avatar/OpenguideConfig';
import { BuffConfig } from './buff/BuffConfig';
import { BuffController } from './buff/BuffController';
import { PackController } from './pack/PackController';
import { SpaceController } from './pack/SpaceController';
import { RechargeController } from './recharge/RechargeController';
import { HelpConfig } from './setting/HelpConfig';
import { SettingController } from './setting/SettingController';
import { NewShopConfig } from './shop/NewShopConfig';
import { ShopController } from './shop/ShopController';
import { StoreConfig } from './shop/StoreConfig';
import { WarehouseController } from './warehouse/WarehouseController';

/**
 * Role, settings, buffs, bags, shops, recharge.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const playerModules = [
  { name: 'Avatar', controller: AvatarController, configs: [OpenguideConfig] },
  { name: 'Setting', controller: SettingController, configs: [HelpConfig] },
  { name: 'Buff', controller: BuffController, configs: [BuffConfig] },
  { name: 'Pack', controller: PackController },
  { name: 'Space', controller: SpaceController },
  { name: 'Warehouse', controller: WarehouseController },
  { name: 'Recharge', controller: RechargeController },
  { name: 'Shop', controller: ShopController, configs: [StoreConfig, NewShopConfig] },
] as const satisfies readonly ModuleEntry[];

/**
 * Interfaces of one name merge in TypeScript, so this adds to ControllerModels and replaces
 * nothing. It depends on `as const` above, which keeps each entry's own name and controller type;
 * annotating the array as ModuleEntry[] would widen them.
 */
declare global {
  interface ControllerModels extends ModelsOf<typeof playerModules> {}
}
