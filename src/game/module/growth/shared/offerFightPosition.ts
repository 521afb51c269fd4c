/*
 * Asks the player whether to unlock a position, showing the amount held beside the price, and
 * sends the request after a yes and a passed payment check. The caller learns at once whether
 * there is a price, but not how the player answers.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, says } from '@/common/shortage';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr, trRich } from '@/framework/tr';
import { FaBaoConfig } from '@/game/module/growth/fabao/FaBaoConfig';

const QUESTION = 737;
const UNLOCK = 738;
const HELD = { enough: 3292, short: 3311 };

/** Offers to unlock a fight position of the magic treasures; false for one without a price. */
export function offerFightPosition(position: number): boolean {
  if (!FaBaoConfig.init.get(`unlocked${position}`)) {
    console.error(`法宝布阵${position}号位没有找到开启消耗配置`);
    return false;
  }
  void askToUnlock(position);
  return true;
}

async function askToUnlock(position: number): Promise<void> {
  const { level, cost } = FaBaoConfig.getUnlock(position);
  const name = ItemConfig.getItemName(cost.k);
  const held = ItemUtils.getItemCount(cost.k);
  // Holding exactly the price counts as enough.
  const text = trRich(held < cost.v ? HELD.short : HELD.enough, held, cost.v);
  const agrees = await confirm({
    contStr: trRich(QUESTION, CultivationConfig.getBoundaryName(level), name, cost.v),
    rightBtnStr: tr(UNLOCK),
    line: { icon: ItemConfig.getItemIcon(cost.k), text },
  });
  // Payment is checked after the answer, so a player who is short still sees the question, and a
  // no brings no notice of shortage.
  if (agrees && canPay(cost, says())) applyFunc(ProtoType.FABAO_OPENFIGHTPOS_REQ, position);
}
