/*
 * Gathers the adventure modules into one list, each entry tying a name to its controller and its
 * configs. The controllers and configs are imported as values, so loading this list loads all of
 * them, in the order of the imports and not of the entries. The same list also feeds the type
 * level: its type is turned into members of the global `ControllerModels`, so a module is added in
 * one place for both. A name can't be derived from folder or class: 'DiGong' lies in `palace`, and
 * 'tower' belongs to `TeavenlyTowerController`. `configs` is an array even for a single config, as
 * 'Dragon' has two.
 */
import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { DiGongConfig } from './palace/DiGongConfig';
import { DiGongController } from './palace/DiGongController';
import { CrusadeConfig } from './crusade/CrusadeConfig';
import { CrusadeController } from './crusade/CrusadeController';
import { DeityTravelConfig } from './deitytravel/DeityTravelConfig';
import { DeityTravelController } from './deitytravel/DeityTravelController';
import { EmpyreanConfig } from './empyrean/EmpyreanConfig';
import { EmpyreanController } from './empyrean/EmpyreanController';
import { FourConfig } from './four/FourConfig';
import { FourController } from './four/FourController';
import { ExorcismConfig } from './exorcism/ExorcismConfig';
import { ExorcismController } from './exorcism/ExorcismController';
import { SoulOutConfig } from './soulout/SoulOutConfig';
import { SoulOutController } from './soulout/SoulOutController';
import { MuLongConfig } from './mulong/MuLongConfig';
import { MuLongController } from './mulong/MuLongController';
import { DragonadvConfig } from './dragonadv/DragonadvConfig';
import { DragonadvController } from './dragonadv/DragonadvController';
import { DragonConfig } from './dragon/DragonConfig';
import { DragonController } from './dragon/DragonController';
import { TreasureConfig } from './dragon/TreasureConfig';
import { EncounterConfig } from './encounter/EncounterConfig';
import { EncounterController } from './encounter/EncounterController';
import { ImmortalConfig } from './immortal/ImmortalConfig';
import { ImmortalController } from './immortal/ImmortalController';
import { BossConfig } from './fieldboss/BossConfig';
import { FieldBossController } from './fieldboss/FieldBossController';
import { GrandHuntConfig } from './grandhunt/GrandHuntConfig';
import { GrandHuntController } from './grandhunt/GrandHuntController';
import { TrialConfig } from './trial/TrialConfig';
import { TrialController } from './trial/TrialController';
import { WorldBossConfig } from './worldboss/WorldBossConfig';
import { WorldBossController } from './worldboss/WorldBossController';
import { YinLingConfig } from './yinling/YinLingConfig';
import { YinLingController } from './yinling/YinLingController';
import { SweepConfig } from './sweep/SweepConfig';
import { SweepController } from './sweep/SweepController';
import { RuinsConfig } from './ruins/RuinsConfig';
import { RuinsController } from './ruins/RuinsController';
import { MiracleConfig } from './miracle/MiracleConfig';
import { MiracleController } from './miracle/MiracleController';
import { ShenmoConfig } from './shenmo/ShenmoConfig';
import { ShenmoController } from './shenmo/ShenmoController';
import { StoryConfig } from './story/StoryConfig';
import { StoryController } from './story/StoryController';
import { ExperienceController } from './hub/ExperienceController';
import { SwordValleyConfig } from './valley/SwordValleyConfig';
import { SwordValleyController } from './valley/SwordValleyController';
import { TeavenlyTowerConfig } from './tower/TeavenlyTowerConfig';
import { TeavenlyTowerController } from './tower/TeavenlyTowerController';
import { PlayCollConfig } from './hub/PlayCollConfig';

/**
 * Dungeons, towers, bosses, expeditions and their hubs.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const adventureModules = [
  { name: 'Experience', controller: ExperienceController, configs: [PlayCollConfig] },
  { name: 'Dragon', controller: DragonController, configs: [DragonConfig, TreasureConfig] },
  { name: 'DiGong', controller: DiGongController, configs: [DiGongConfig] },
  { name: 'SoulOut', controller: SoulOutController, configs: [SoulOutConfig] },
  { name: 'MuLong', controller: MuLongController, configs: [MuLongConfig] },
  { name: 'Dragonadv', controller: DragonadvController, configs: [DragonadvConfig] },
  { name: 'Four', controller: FourController, configs: [FourConfig] },
  { name: 'Empyrean', controller: EmpyreanController, configs: [EmpyreanConfig] },
  { name: 'Encounter', controller: EncounterController, configs: [EncounterConfig] },
  { name: 'Crusade', controller: CrusadeController, configs: [CrusadeConfig] },
  { name: 'DeityTravel', controller: DeityTravelController, configs: [DeityTravelConfig] },
  { name: 'Exorcism', controller: ExorcismController, configs: [ExorcismConfig] },
  { name: 'FieldBoss', controller: FieldBossController, configs: [BossConfig] },
  { name: 'GrandHunt', controller: GrandHuntController, configs: [GrandHuntConfig] },
  { name: 'Trial', controller: TrialController, configs: [TrialConfig] },
  { name: 'WorldBoss', controller: WorldBossController, configs: [WorldBossConfig] },
  { name: 'YinLing', controller: YinLingController, configs: [YinLingConfig] },
  { name: 'Sweep', controller: SweepController, configs: [SweepConfig] },
  { name: 'SwordValley', controller: SwordValleyController, configs: [SwordValleyConfig] },
  { name: 'tower', controller: TeavenlyTowerController, configs: [TeavenlyTowerConfig] },
  { name: 'Ruins', controller: RuinsController, configs: [RuinsConfig] },
  { name: 'Miracle', controller: MiracleController, configs: [MiracleConfig] },
  { name: 'Shenmo', controller: ShenmoController, configs: [ShenmoConfig] },
  { name: 'Story', controller: StoryController, configs: [StoryConfig] },
  { name: 'Immortal', controller: ImmortalController, configs: [ImmortalConfig] },
] as const satisfies readonly ModuleEntry[];

/**
 * The imports make this a module, where a plain interface would be local to it. Inside `declare
 * global` the declaration merges with others of the same name, so further lists can add their
 * models without touching this one. It exists for the type checker alone and leaves nothing at run
 * time.
 */
declare global {
  // The members follow from the type of the list, so a new entry needs no second line here. This
  // relies on `as const` above, which keeps each name as a literal such as 'Miracle'; widened to
  // string, the names could no longer tell one module from another. `satisfies` checks the entries
  // against `ModuleEntry` without losing those literals, which a type annotation on the constant
  // would do. An interface can extend only a type whose members are known statically, and members
  // of the same name from different lists must agree in type.
  interface ControllerModels extends ModelsOf<typeof adventureModules> {}
}
