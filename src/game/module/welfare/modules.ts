/*
 * Collects the entries of the welfare modules in one flat list and derives from its type which
 * controller name belongs to which model. An entry is either a literal that pairs a name with a
 * controller class, some with configs, or a ready-made object such as `fate` that is built in its
 * own folder. `hostRewards` and `outsidePages` are spread because they hold several entries. `as
 * const` keeps the names as literal types, and `satisfies` checks the entries against
 * `ModuleEntry` without widening them. The declaration at the end needs both: a plain
 * `ModuleEntry[]` annotation would lose the exact names.
 */
import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { OfficialActController } from './cards/OfficialActController';
import { ttzlAct } from './ttzl/ttzlAct';
import { onlineGiftAct } from './onlinegift/onlineGiftAct';
import { fate } from './fate/fate';
import { cultivationAwdAct } from './years/cultivationAwdAct';
import { hostRewards } from './hostrewards/hostRewards';
import { ShengYeVIPController } from './greeters/ShengYeVIPController';
import { BdflActController } from './greeters/BdflActController';
import { QQBlueController } from './qqgame/QQBlueController';
import { QQGameConfig } from './qqgame/QQGameConfig';
import { qqHall } from './qqgame/qqHall';
import { QQSpringController } from './qqspring/QQSpringController';
import { QQSpringCardController } from './qqspring/QQSpringCardController';
import { QQSpringConfig } from './qqspring/QQSpringConfig';
import { WelfareConfig } from './cards/WelfareConfig';
import { YqhlActController } from './invitation/YqhlActController';
import { EvaluateHasGiftController } from './notices/EvaluateHasGiftController';
import { followAct } from './notices/followAct';
import { outsidePages } from './outside/outsidePages';
import { QQProgramConfig } from './perks/QQProgramConfig';
import { QQProgramController } from './perks/QQProgramController';
import { realAct } from './realname/realAct';
import { ResRecoveryConfig } from './recovery/ResRecoveryConfig';
import { ResRecoveryController } from './recovery/ResRecoveryController';
import { sevenDayLogin } from './sevendays/sevenDayLogin';
import { VideoRewardController } from './video/VideoRewardController';
import { wenjuan } from './wenjuan/wenjuan';

/**
 * Cards, gifts, invitations, channel perks.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const welfareModules = [
  { name: 'OfficialAct', controller: OfficialActController, configs: [WelfareConfig] },
  ttzlAct,
  onlineGiftAct,
  fate,
  cultivationAwdAct,
  ...hostRewards,
  { name: 'ShengYeVIP', controller: ShengYeVIPController },
  { name: 'BdflAct', controller: BdflActController },
  { name: 'QQBlue', controller: QQBlueController, configs: [QQGameConfig] },
  qqHall,
  { name: 'QQSpring', controller: QQSpringController, configs: [QQSpringConfig] },
  { name: 'QQSpringCard', controller: QQSpringCardController },
  { name: 'YqhlAct', controller: YqhlActController },
  { name: 'QQProgram', controller: QQProgramController, configs: [QQProgramConfig] },
  sevenDayLogin,
  { name: 'VideoReward', controller: VideoRewardController },
  realAct,
  wenjuan,
  ...outsidePages,
  { name: 'EvaluateHasGift', controller: EvaluateHasGiftController },
  followAct,
  { name: 'ResRecovery', controller: ResRecoveryController, configs: [ResRecoveryConfig] },
] as const satisfies readonly ModuleEntry[];

/**
 * The imports make this file a module, so the interface has to stand inside `declare global` to
 * merge with the program-wide one; outside it would be a new local type. It has no effect at run
 * time.
 */
declare global {
  // The members come from the type of the list, so an entry added above needs no second edit here.
  interface ControllerModels extends ModelsOf<typeof welfareModules> {}
}
