import { AvatarConfig } from '@/common/config/AvatarConfig';
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { Price } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';
import { ProductConfig } from '../ProductConfig';

const TIER = 9078;
const SPECIAL_TITLE = 9083;

/** Stands in the place of a quality for the special pills, whose limits are fixed. */
export const SPECIAL = -1;

export interface PillUse {
  name: string;
  used: number;
  limit: number;
}

/** How many pills of a quality may be taken, and what concentration makes of that. */
export interface PillLimit {
  now: number;
  next: number;
  isTop: boolean;
  price: Price;
}

const bag = () => App.ControllerManager.getControllerModel(ControllerConst.Pack);

/** The qualities of pills, then `SPECIAL`. */
export function pillTiers(): number[] {
  return [...AvatarConfig.danexpand.rows.map((_row, index) => index + 1), SPECIAL];
}

export function tierTitle(tier: number): Rich {
  return tier === SPECIAL
    ? trRich(SPECIAL_TITLE)
    : trRich(TIER, AvatarConfig.getQualityInfoByQua(tier)?.danname);
}

export function limitOf(quality: number): PillLimit {
  const row = AvatarConfig.getDanExpand(quality);
  const steps = bag().getDanExpandNum(quality);
  const now = bag().pillLimit(quality);
  const k = AvatarConfig.getInitNumber('expandCost');
  const price = { k, v: toNumber(row?.cost) * (steps + 1), held: ItemUtils.getItemCount(k) };
  return { now, next: now + toNumber(row?.addnum), isTop: steps >= toNumber(row?.maxnum), price };
}

/** Whether an item is a pill of which the player has taken all that he may. */
export function isUsedUp(itemId: number): boolean {
  return isPill(itemId) && bag().getUseNum(itemId) >= limitOf(ItemConfig.getItemQua(itemId)).now;
}

/** The pills of a tier that the player has taken. */
export function takenPills(tier: number): PillUse[] {
  if (tier === SPECIAL) return specialPills().filter(({ used }) => used > 0);
  return Object.keys(bag().uses)
    .map(Number)
    .filter((id) => isPill(id) && Number(ItemConfig.getItemQua(id)) === tier)
    .map((id) => useOf(id, limitOf(tier).now));
}

/** The pills of a tier that there are recipes for, taken or not. */
export function knownPills(tier: number): PillUse[] {
  if (tier === SPECIAL) return specialPills();
  return ProductConfig.alchemy
    .where('quality', tier)
    .map(({ item, name }) => ({ ...useOf(item, limitOf(tier).now), name }));
}

function specialPills(): PillUse[] {
  return AvatarConfig.special.rows
    .filter(({ show }) => toNumber(show))
    .map(({ id, limit }) => useOf(id, limit));
}

function useOf(itemId: number, limit: number): PillUse {
  return { name: ItemConfig.getItemName(itemId), used: bag().getUseNum(itemId), limit };
}

function isPill(itemId: number): boolean {
  return Number(ItemConfig.getItemData(itemId)?.effecttype) === EffectType.MEDICINE;
}
