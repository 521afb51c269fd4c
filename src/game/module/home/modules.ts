/*
 * Lists the modules of the home area as data: a name, the controller and the config tables that go
 * with it. The same list feeds the types, since the declaration at the end derives the
 * controllers' models from it. MainTask names no tables because it reads DailyTaskConfig, which
 * stands with DailyTask.
 */
import { ActEnterConfig } from '@/common/activity/ActEnterConfig';
import { LogConfig } from '@/common/log/LogConfig';
import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { AchievementConfig } from './achievement/AchievementConfig';
import { AchievementController } from './achievement/AchievementController';
import { ActivityController } from './activity/ActivityController';
import { DailyTaskConfig } from './dailytask/DailyTaskConfig';
import { DailyTaskController } from './dailytask/DailyTaskController';
import { FishingConfig } from './fishing/FishingConfig';
import { FishingController } from './fishing/FishingController';
import { guide } from './guide/guide';
import { HomeController } from './home/HomeController';
import { MainiconConfig } from './home/MainiconConfig';
import { LogController } from './log/LogController';
import { MainTaskController } from './maintask/MainTaskController';
import { SystemadvConfig } from './systemadv/SystemadvConfig';
import { SystemadvController } from './systemadv/SystemadvController';

/**
 * Home screen, tutorial, quests, achievements, fishing, logs, the list of events.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const homeModules = [
  { name: 'Home', controller: HomeController, configs: [MainiconConfig] },
  { name: 'Systemadv', controller: SystemadvController, configs: [SystemadvConfig] },
  { name: 'Activity', controller: ActivityController, configs: [ActEnterConfig] },
  { name: 'Log', controller: LogController, configs: [LogConfig] },
  { name: 'MainTask', controller: MainTaskController },
  { name: 'DailyTask', controller: DailyTaskController, configs: [DailyTaskConfig] },
  { name: 'Achievement', controller: AchievementController, configs: [AchievementConfig] },
  { name: 'Fishing', controller: FishingController, configs: [FishingConfig] },
  guide,
] as const satisfies readonly ModuleEntry[];

/**
 * With its imports this is a module, so the interface has to be declared global to merge with the
 * declarations of the same name elsewhere.
 */
declare global {
  // It must stay an interface, as a type alias can't be merged. It has no members of its own: a
  // new entry in the list brings its model along, and "as const" keeps the names exact enough for
  // that.
  interface ControllerModels extends ModelsOf<typeof homeModules> {}
}
