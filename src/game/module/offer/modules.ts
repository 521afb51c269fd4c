/*
 * Gathers the entries of all offer modules into one list and derives a global type from it. An
 * import that holds a single module stands in the list as it is, while a family is an array and is
 * spread, so that the list stays flat. `GiftBag` is written out in place, with its config and
 * controller classes named directly. `as const` keeps the exact type of each entry, and
 * `satisfies` checks the list against `ModuleEntry` without widening it.
 */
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
import { scoreRaces } from './race/scoreRaces';
import { powerRace } from './race/powerRace';
import { beastMaster } from './race/beastMaster';
import { chongbang } from './race/chongbang';
import { jdCard } from './race/jdCard';
import { guildGathering } from './milestone/guildGathering';
import { realmAwards } from './milestone/realmAwards';
import { petChapter } from './petchapter/petChapter';
import { openSeven } from './openseven/openSeven';
import { festivalBoss } from './festivalboss/festivalBoss';
import { hefu } from './carnival/hefu';
import { double11 } from './carnival/double11';
import { khactivity } from './khactivity/khactivity';
import { rebates } from './rebate/rebates';

/**
 * Rebates, packs, funds, sales, carnivals, rank races.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const offerModules = [
  ...rebates,
  ...scoreRaces,
  powerRace,
  beastMaster,
  chongbang,
  jdCard,
  guildGathering,
  realmAwards,
  petChapter,
  openSeven,
  festivalBoss,
  hefu,
  double11,
  khactivity,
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

/**
 * Adds to a global interface from within a module, which takes `declare global`; it exists for the
 * type checker and leaves nothing at run time.
 */
declare global {
  // Derived from the list, so a module that is added or removed there changes `ControllerModels`
  // without an edit here. This depends on the exact types that `as const` preserves: annotating
  // the list as `ModuleEntry[]` would lose the names of the single entries. The body stays empty
  // because all members come from `ModelsOf`, and being an interface, it merges with other
  // declarations of the same name.
  interface ControllerModels extends ModelsOf<typeof offerModules> {}
}
