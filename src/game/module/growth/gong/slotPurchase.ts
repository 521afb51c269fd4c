/*
 * Prices the next slot and buys it, for both views that offer one. The price is worked out anew at
 * every call, so an offer and the purchase after it can differ if the count has changed between.
 */
import { ItemUtils } from '@/common/ItemUtils';
import type { Rich } from '@/engine/text/Rich';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { gongModel } from './arts';
import { MethodConfig } from './MethodConfig';

const QUESTION = 6073;
const HELD = 6072;
const SHORT_OF = 6075;

/**
 * Purchases count from 1: with none made, this reads row 1.
 */
const price = () => gongModel().getCost(MethodConfig.getConsumeByTime(gongModel().cellNum + 1));

/** What the next slot costs, and how much of that the player holds. */
export function slotOffer(): [question: Rich, held: Rich] {
  const { id, num, name } = price();
  return [trRich(QUESTION, num, name, 1), trRich(HELD, name, ItemUtils.getItemCount(id))];
}

export function buySlot(): void {
  const { id, num, name } = price();
  if (ItemUtils.isItemEnough(id, num)) applyFunc(ProtoType.METHOD_EXTEND_REQ);
  else toast(SHORT_OF, name, num);
}
