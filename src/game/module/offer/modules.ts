import { accumulateAct } from './ladders/accumulateAct';
import { GiftBagConfig } from './giftbag/GiftBagConfig';
import { GiftBagController } from './giftbag/GiftBagController';
import { dujieGift } from './dujiegift/dujieGift';
import { crazyShop } from './crazyshop/crazyShop';
import { bargains } from './sales/bargains';
import { cashBonus } from './packs/cashBonus';
import { chargeStone } from './tiers/chargeStone';
import { cycleRecharge } from './notices/cycleRecharge';
import { dailyRecharge } from './tiers/dailyRecharge';
import { discountedPacks } from './packs/discountedPacks';
import { exemption } from './sales/exemption';
import { flashGifts } from './packs/flashGifts';
import { flashSale } from './sales/flashSale';
import { giftedRebate } from './notices/giftedRebate';
import { growthFund } from './fund/growthFund';
import { lingBaoAct } from './tiers/lingBaoAct';
import { newServerSale } from './sales/newServerSale';
import { peerlessSkill } from './sales/peerlessSkill';
import { periodGifts } from './packs/periodGifts';
import { petGifts } from './petgifts/petGifts';
import { promotions } from './notices/promotions';
import { rechargeDays } from './tiers/rechargeDays';
import { seasonPass } from './pass/seasonPass';
import { singleRecharge } from './tiers/singleRecharge';
import { spendingPacket } from './notices/spendingPacket';
import { themedLadders } from './ladders/themedLadders';
import { triggeredGifts } from './packs/triggeredGifts';
import { twoPacks } from './packs/twoPacks';
import { weddingDiscount } from './notices/weddingDiscount';
import { zeroGifts } from './packs/zeroGifts';
import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { rebates } from './rebate/rebates';

/**
 * Rebates, packs, funds, sales, carnivals, rank races.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const offerModules = [
  ...rebates,
  lingBaoAct,
  chargeStone,
  dailyRecharge,
  singleRecharge,
  ...rechargeDays,
  giftedRebate,
  cycleRecharge,
  spendingPacket,
  ...promotions,
  weddingDiscount,
  accumulateAct,
  ...themedLadders,
  ...petGifts,
  ...flashGifts,
  periodGifts,
  ...twoPacks,
  discountedPacks,
  triggeredGifts,
  zeroGifts,
  cashBonus,
  bargains,
  newServerSale,
  exemption,
  flashSale,
  peerlessSkill,
  growthFund,
  seasonPass,
  crazyShop,
  dujieGift,
  { name: 'GiftBag', configs: [GiftBagConfig], controller: GiftBagController },
] as const satisfies readonly ModuleEntry[];

declare global {
  interface ControllerModels extends ModelsOf<typeof offerModules> {}
}
