import { ItemUtils } from '@/common/ItemUtils';
import { toNumber } from '@/framework/helpers/rewards';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { AnniversaryConfig, type ExchangeRow } from './AnniversaryConfig';
import { AnniversaryExchangeNum } from './AnniversaryConst';
import type { AnniversaryEvent, Choices } from './AnniversaryEvent';

const RECIPE = 1;

/** An exchange as the player stands in it. */
export interface ExchangeData {
  event: AnniversaryEvent;
  cfg: ExchangeRow & { id: number };
  /** How often it can still be made. */
  left: number;
  selectMap: Choices;
  /** It can be made now. */
  isEffect: boolean;
}

type Held = (itemId: number) => number;

const held: Held = (itemId) => ItemUtils.getItemCount(itemId);

export function isRecipe({ type }: ExchangeRow): boolean {
  return Number(type) === RECIPE;
}

/** The slots of a free choice, from 1. */
export function slotsOf({ combination }: ExchangeRow): number[] {
  return Array.from({ length: toNumber(combination) }, (_, place) => place + 1);
}

/** The exchanges of the run, those that are used up behind the others. */
export function exchangesOf(event: AnniversaryEvent): ExchangeData[] {
  const pooled = AnniversaryConfig.materials.reduce((sum, itemId) => sum + held(itemId), 0);
  return ofRun(AnniversaryConfig.exchange)(event)
    .map((cfg) => {
      const left = Math.max(0, toNumber(cfg.exchance) - (event.state.exchanges[cfg.id] ?? 0));
      const selectMap = event.own.exchangeMap[cfg.id] ?? {};
      const canPay = isRecipe(cfg)
        ? ItemUtils.isAllItemsEnough(String(cfg.combination))
        : isChoiceLit(toNumber(cfg.combination), Object.values(selectMap), pooled);
      return { event, cfg, left, selectMap, isEffect: left > 0 && canPay };
    })
    .sort((one, other) => Number(one.left === 0) - Number(other.left === 0));
}

/** Whether a free choice looks affordable. A chosen slot counts as full, besides all the materials that are held. */
export function isChoiceLit(slots: number, chosen: readonly number[], pooled: number, count = held): boolean {
  if (chosen.some((itemId) => count(itemId) < AnniversaryExchangeNum)) return false;
  return AnniversaryExchangeNum * chosen.length + pooled >= slots * AnniversaryExchangeNum;
}

/** The first material that runs short when the slots take theirs in turn. */
export function shortMaterial(chosen: readonly number[], count = held): number | undefined {
  return chosen.find((itemId, place) => {
    const slots = chosen.slice(0, place + 1).filter((other) => other === itemId).length;
    return count(itemId) < slots * AnniversaryExchangeNum;
  });
}

/** Puts a material into a slot. Without one the slot is emptied, and without a slot all of them are. */
export function selectExchange({ own }: AnniversaryEvent, id: number, slot?: number, itemId?: number): void {
  const choices = slot === undefined ? {} : { ...own.exchangeMap[id] };
  if (slot !== undefined && itemId) choices[slot] = itemId;
  else if (slot !== undefined) delete choices[slot];
  own.exchangeMap[id] = choices;
}
