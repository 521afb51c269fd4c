/*
 * Gathers the growth modules in one constant table, where a row joins a name to a controller class
 * and, for those that have them, to config classes. The table holds the classes themselves; no
 * controller is constructed here. The same rows feed the type system: the global declaration at
 * the end computes its members from the table's type, so a new module needs its imports and one
 * row, and the types follow. Cultivation and Fashion have no configs, so code that walks the rows
 * must allow for the missing key. Importing the table also runs the top-level code of the
 * controllers, such as the component registration of the meridians.
 */
import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { LineupController } from './lineup/LineupController';
import { LineupConfig } from './lineup/LineupConfig';
import { AcupointConfig } from './acupoint/AcupointConfig';
import { AcupointController } from './acupoint/AcupointController';
import { ChanceConfig } from './chance/ChanceConfig';
import { ChanceController } from './chance/ChanceController';
import { CircleConfig } from './circle/CircleConfig';
import { CircleController } from './circle/CircleController';
import { ChildConfig } from './child/ChildConfig';
import { ChildController } from './child/ChildController';
import { CultivationController } from './cultivation/CultivationController';
import { DemonsConfig } from './demons/DemonsConfig';
import { DemonsController } from './demons/DemonsController';
import { GongController } from './gong/GongController';
import { MethodConfig } from './gong/MethodConfig';
import { FaBaoConfig } from './fabao/FaBaoConfig';
import { FaBaoController } from './fabao/FaBaoController';
import { GodConfig } from './god/GodConfig';
import { GodController } from './god/GodController';
import { EquipmentConfig } from './equipment/EquipmentConfig';
import { EquipmentController } from './equipment/EquipmentController';
import { FashionController } from './fashion/FashionController';
import { PetConfig } from './pet/PetConfig';
import { PetController } from './pet/PetController';
import { PetEquipConfig } from './petequip/PetEquipConfig';
import { PetEquipController } from './petequip/PetEquipController';
import { PetStoreConfig } from './petstore/PetStoreConfig';
import { PetStoreController } from './petstore/PetStoreController';
import { LbstoreConfig } from './lbstore/LbstoreConfig';
import { LbstoreController } from './lbstore/LbstoreController';
import { LingBaoConfig } from './lingbao/LingBaoConfig';
import { LingBaoController } from './lingbao/LingBaoController';
import { SwordConfig } from './sword/SwordConfig';
import { SwordController } from './sword/SwordController';
import { ShenhunConfig } from './shenhun/ShenhunConfig';
import { ShenhunController } from './shenhun/ShenhunController';
import { SpiritConfig } from './spirit/SpiritConfig';
import { SpiritController } from './spirit/SpiritController';
import { QijingbamaiConfig } from './meridian/QijingbamaiConfig';
import { QijingbamaiController } from './meridian/QijingbamaiController';
import { SpiritRootConfig } from './spiritroot/SpiritRootConfig';
import { SpiritRootController } from './spiritroot/SpiritRootController';
import { SpiritualBodyConfig } from './spiritualbody/SpiritualBodyConfig';
import { SpiritualBodyController } from './spiritualbody/SpiritualBodyController';
import { TurnjobConfig } from './turnjob/TurnjobConfig';
import { TurnjobController } from './turnjob/TurnjobController';
import { SmeltTreasureConfig } from './smelt/SmeltTreasureConfig';
import { SmeltTreasureController } from './smelt/SmeltTreasureController';
import { WeaponConfig } from './weapon/WeaponConfig';
import { WeaponController } from './weapon/WeaponController';

/**
 * Realms, methods, equipment, treasures, pets and every other way to grow; battle arrays.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const growthModules = [
  { name: 'Acupoint', controller: AcupointController, configs: [AcupointConfig] },
  { name: 'Chance', controller: ChanceController, configs: [ChanceConfig] },
  { name: 'Circle', controller: CircleController, configs: [CircleConfig] },
  { name: 'Child', controller: ChildController, configs: [ChildConfig] },
  { name: 'Cultivation', controller: CultivationController },
  { name: 'Demons', controller: DemonsController, configs: [DemonsConfig] },
  { name: 'Gong', controller: GongController, configs: [MethodConfig] },
  { name: 'FaBao', controller: FaBaoController, configs: [FaBaoConfig] },
  { name: 'God', controller: GodController, configs: [GodConfig] },
  { name: 'Equipment', controller: EquipmentController, configs: [EquipmentConfig] },
  { name: 'Fashion', controller: FashionController },
  { name: 'Pet', controller: PetController, configs: [PetConfig] },
  { name: 'Petequip', controller: PetEquipController, configs: [PetEquipConfig] },
  { name: 'PetStore', controller: PetStoreController, configs: [PetStoreConfig] },
  { name: 'Lbstore', controller: LbstoreController, configs: [LbstoreConfig] },
  { name: 'LingBao', controller: LingBaoController, configs: [LingBaoConfig] },
  { name: 'Sword', controller: SwordController, configs: [SwordConfig] },
  { name: 'Shenhun', controller: ShenhunController, configs: [ShenhunConfig] },
  { name: 'Spirit', controller: SpiritController, configs: [SpiritConfig] },
  { name: 'Qjbm', controller: QijingbamaiController, configs: [QijingbamaiConfig] },
  { name: 'SpiritRoot', controller: SpiritRootController, configs: [SpiritRootConfig] },
  { name: 'SpiritualBody', controller: SpiritualBodyController, configs: [SpiritualBodyConfig] },
  { name: 'Turnjob', controller: TurnjobController, configs: [TurnjobConfig] },
  { name: 'SmeltTreasure', controller: SmeltTreasureController, configs: [SmeltTreasureConfig] },
  { name: 'Weapon', controller: WeaponController, configs: [WeaponConfig] },
  { name: 'Lineup', controller: LineupController, configs: [LineupConfig] },
] as const satisfies readonly ModuleEntry[];

/**
 * This block speaks to the type checker alone and leaves nothing behind at run time. It can stand
 * here because the imports and exports make the file a module; in a plain script, declare global
 * would be an error. Interfaces of one name in the global scope merge, so another table can add
 * its own members to ControllerModels by a declaration like this one, without an edit here. Merged
 * declarations must agree: two bases that give one member different types don't compile.
 */
declare global {
  // The body is empty because the members come from the extended type. An interface can extend
  // only a type whose members are known at compile time, so the table's exact type matters: as
  // const keeps names such as 'Pet' as literals instead of widening them to string, and satisfies
  // checks the rows without replacing that type. Annotating the table as readonly ModuleEntry[]
  // instead would lose the single rows. Names needn't follow the classes, as Qjbm with
  // QijingbamaiController shows, so treat a renamed row as a change of types too.
  interface ControllerModels extends ModelsOf<typeof growthModules> {}
}
