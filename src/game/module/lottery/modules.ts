import type { ModelsOf } from '@/framework/module/ControllerManager';
import { octagram } from './octagram/octagram';
import { tgsl } from './tgsl/TgslActController';
import { flat } from './flat/flat';
import { yhjd } from './yhjd/yhjd';
import { wheels } from './wheels/wheels';
import { landmoney } from './landmoney/landmoney';
import { mammon } from './mammon/mammon';
import { skylantern } from './skylantern/skylantern';
import { consumeTurn } from './consumeturn/consumeTurn';
import { auction } from './auction/auction';
import type { ModuleEntry } from '@/framework/module/Modules';

/**
 * Wheels, draws, boxes, auctions.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const lotteryModules = [
  auction,
  octagram,
  tgsl,
  flat,
  yhjd,
  ...wheels,
  landmoney,
  mammon,
  skylantern,
  consumeTurn,
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof lotteryModules> {}
}
