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
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof welfareModules> {}
}
