import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { FaBaoConfig } from '@/game/module/growth/fabao/FaBaoConfig';

const QUESTION = 737;
const UNLOCK = 738;
const HELD = { enough: 3292, short: 3311 };
const NOT_ENOUGH = 6075;

/** Offers to unlock a fight position of the magic treasures; false for one without a price. */
export function offerFightPosition(position: number): boolean {
  if (!FaBaoConfig.init.get(`unlocked${position}`)) {
    console.error(`法宝布阵${position}号位没有找到开启消耗配置`);
    return false;
  }
  const { level, cost } = FaBaoConfig.getUnlock(position);
  const name = ItemConfig.getItemName(cost.k);
  const held = ItemUtils.getItemCount(cost.k);
  const question = App.ViewManager.open(ViewConst.CommonTipView, {
    contStr: trRich(QUESTION, CultivationConfig.getBoundaryName(level), name, cost.v),
    rightBtnStr: tr(UNLOCK),
    rightCallBack: () => {
      if (!ItemUtils.isItemEnough(cost)) return toast(NOT_ENOUGH, name);
      applyFunc(ProtoType.FABAO_OPENFIGHTPOS_REQ, position);
    },
  });
  if (question instanceof CommonTipView) {
    const text = trRich(held < cost.v ? HELD.short : HELD.enough, held, cost.v);
    question.createIconText({ icon: ItemConfig.getItemIcon(cost.k), text });
  }
  return true;
}
