/*
 * Gathers the module lists of all the areas and adds them to the one Modules instance in a single
 * call. This happens as a side effect of importing, as nothing is exported. The common modules go
 * first, carrying the tables that others share, and the areas follow in the order in which they
 * are spread. A new area takes effect only once its list is imported and spread here too.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { NpcConfig } from '@/common/config/NpcConfig';
import { SkillConfig } from '@/common/config/SkillConfig';
import { SkinConfig } from '@/common/config/SkinConfig';
import { TipsConfig } from '@/common/config/TipsConfig';
import { FashionConfig } from '@/common/figure/FashionConfig';
import { CommonController } from '@/common/popup/CommonController';
import { RankConfig } from '@/common/rank/RankConfig';
import { RankController } from '@/common/rank/RankController';
import type { ModelsOf } from '@/framework/module/ControllerManager';
import { type ModuleEntry, Modules } from '@/framework/module/Modules';
import { adventureModules } from './module/adventure/modules';
import { battleModules } from './module/battle/modules';
import { contestModules } from './module/contest/modules';
import { estateModules } from './module/estate/modules';
import { festivalModules } from './module/festival/modules';
import { growthModules } from './module/growth/modules';
import { homeModules } from './module/home/modules';
import { lotteryModules } from './module/lottery/modules';
import { offerModules } from './module/offer/modules';
import { playerModules } from './module/player/modules';
import { socialModules } from './module/social/modules';
import { welfareModules } from './module/welfare/modules';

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

/** The modules of the common layer. All others stand in the list of their area. */
const modules = [
  { name: 'Common', controller: CommonController, configs: shared },
  { name: 'Rank', controller: RankController, configs: [RankConfig] },
] as const satisfies readonly ModuleEntry[];

// Configuration classes take their tables in this order.
Modules.getInstance().add(
  ...modules,
  ...playerModules,
  ...homeModules,
  ...battleModules,
  ...growthModules,
  ...estateModules,
  ...socialModules,
  ...adventureModules,
  ...contestModules,
  ...welfareModules,
  ...festivalModules,
  ...offerModules,
  ...lotteryModules,
);

/**
 * This merges with the interface's other declarations and leaves no trace at run time. It covers
 * just the common modules listed above; `as const` keeps their names as literal types, without
 * which a name would widen to string and couldn't be matched to its model. An entry added to that
 * list is typed without further work here.
 */
declare global {
  /** So `getControllerModel` knows the type of each module's model. */
  interface ControllerModels extends ModelsOf<typeof modules> {}
}
