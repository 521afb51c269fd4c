/*
 * Gathers the entries of the lottery modules in one constant tuple and derives from its type the
 * models that they add to the global `ControllerModels`. An import alone does nothing for the
 * list: the entry must stand in the array as well, or its models are missing from the type.
 * `wheels` is spread, so that its entries become members of the same tuple.
 */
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
import { shenbing } from './shenbing/shenbing';
import { scxb } from './roulettes/scxb';
import { xyfw } from './roulettes/XyfwActController';
import { treasureLib } from './hunts/treasureLib';
import { xhmb } from './hunts/XhmbActController';
import { zhaixinglou } from './zhaixinglou/zhaixinglou';
import { valuables } from './valuables/valuables';
import { flzp } from './flzp/flzp';
import { welfareRecharge } from './welfarerecharge/welfareRecharge';
import { advertrotary } from './advertrotary/advertrotary';
import { cashCow } from './cashcow/cashCow';
import { blindBox } from './blindbox/blindBox';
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
  shenbing,
  scxb,
  xyfw,
  treasureLib,
  xhmb,
  zhaixinglou,
  valuables,
  flzp,
  welfareRecharge,
  advertrotary,
  cashCow,
  blindBox,
] as const satisfies readonly ModuleEntry[];

/**
 * The interface merges with its other declarations. `as const` on the array matters here: it keeps
 * the exact type of each entry for `ModelsOf` to read.
 */
declare global {
  interface ControllerModels extends ModelsOf<typeof lotteryModules> {}
}
