import { ActEnterConfig } from '../common/activity/ActEnterConfig';
import { AvatarConfig } from '../common/config/AvatarConfig';
import { CultivationConfig } from '../common/config/CultivationConfig';
import { ItemConfig } from '../common/config/ItemConfig';
import { NpcConfig } from '../common/config/NpcConfig';
import { SkillConfig } from '../common/config/SkillConfig';
import { SkinConfig } from '../common/config/SkinConfig';
import { TipsConfig } from '../common/config/TipsConfig';
import { FashionConfig } from '../common/figure/FashionConfig';
import { LogConfig } from '../common/log/LogConfig';
import { CommonController } from '../common/popup/CommonController';
import { RankConfig } from '../common/rank/RankConfig';
import { RankController } from '../common/rank/RankController';
import type { ModelsOf } from '../framework/module/ControllerManager';
import { type ModuleEntry, Modules } from '../framework/module/Modules';
import { AchievementConfig } from './module/achievement/AchievementConfig';
import { AchievementController } from './module/achievement/AchievementController';
import { ActivityController } from './module/activity/ActivityController';
import { ArenaConfig } from './module/arena/ArenaConfig';
import { ArenaController } from './module/arena/ArenaController';
import { AvatarController } from './module/avatar/AvatarController';
import { OpenguideConfig } from './module/avatar/OpenguideConfig';
import { BuffConfig } from './module/buff/BuffConfig';
import { BuffController } from './module/buff/BuffController';
import { DailyTaskConfig } from './module/dailytask/DailyTaskConfig';
import { DailyTaskController } from './module/dailytask/DailyTaskController';
import { FightConfig } from './module/fight/FightConfig';
import { FightController } from './module/fight/FightController';
import { FishingConfig } from './module/fishing/FishingConfig';
import { FishingController } from './module/fishing/FishingController';
import { guide } from './module/guide/guide';
import { HomeController } from './module/home/HomeController';
import { MainiconConfig } from './module/home/MainiconConfig';
import { LogController } from './module/log/LogController';
import { MainTaskController } from './module/maintask/MainTaskController';
import { PackConfig } from './module/pack/PackConfig';
import { PackController } from './module/pack/PackController';
import { SpaceController } from './module/pack/SpaceController';
import { rebates } from './module/rebate/rebates';
import { RechargeController } from './module/recharge/RechargeController';
import { HelpConfig } from './module/setting/HelpConfig';
import { SettingController } from './module/setting/SettingController';
import { NewShopConfig } from './module/shop/NewShopConfig';
import { ShopController } from './module/shop/ShopController';
import { StoreConfig } from './module/shop/StoreConfig';
import { SystemadvConfig } from './module/systemadv/SystemadvConfig';
import { SystemadvController } from './module/systemadv/SystemadvController';
import { WarehouseController } from './module/warehouse/WarehouseController';

/** The tables that everybody reads, the texts first. */
const shared = [
  AvatarConfig,
  ItemConfig,
  CultivationConfig,
  TipsConfig,
  NpcConfig,
  SkillConfig,
  SkinConfig,
  FashionConfig,
];

/** All modules of the game, a line each. Their configuration classes take their tables in this order. */
const modules = [
  { name: 'Common', controller: CommonController, configs: shared },
  { name: 'Avatar', controller: AvatarController, configs: [OpenguideConfig] },
  { name: 'Setting', controller: SettingController, configs: [HelpConfig] },
  { name: 'Buff', controller: BuffController, configs: [BuffConfig] },
  { name: 'Pack', controller: PackController, configs: [PackConfig] },
  { name: 'Space', controller: SpaceController },
  { name: 'Warehouse', controller: WarehouseController },
  { name: 'Home', controller: HomeController, configs: [MainiconConfig] },
  { name: 'Systemadv', controller: SystemadvController, configs: [SystemadvConfig] },
  { name: 'Recharge', controller: RechargeController },
  { name: 'Shop', controller: ShopController, configs: [StoreConfig, NewShopConfig] },
  { name: 'Activity', controller: ActivityController, configs: [ActEnterConfig] },
  { name: 'Rank', controller: RankController, configs: [RankConfig] },
  { name: 'Log', controller: LogController, configs: [LogConfig] },
  { name: 'Fight', controller: FightController, configs: [FightConfig] },
  { name: 'Arena', controller: ArenaController, configs: [ArenaConfig] },
  { name: 'MainTask', controller: MainTaskController },
  { name: 'DailyTask', controller: DailyTaskController, configs: [DailyTaskConfig] },
  { name: 'Achievement', controller: AchievementController, configs: [AchievementConfig] },
  { name: 'Fishing', controller: FishingController, configs: [FishingConfig] },
] as const satisfies readonly ModuleEntry[];

Modules.getInstance().add(...modules, guide, ...rebates);

declare global {
  /** So `getControllerModel` knows the type of each module's model. */
  interface ControllerModels extends ModelsOf<typeof modules> {}
}
