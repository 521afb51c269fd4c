import { skinned } from '@/engine/ui/Component';
import { type ItemVo, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const ENOUGH = 130;
const SHORT = 131;

export interface ExchangeCostData {
  itemVo: Partial<ItemVo>;
  hasNum: Numeric;
  costNum: Numeric;
}

/** An item that something costs, with the number needed in the colour that tells whether the player has it. */
export class SectExchangeIconRender extends skinned(BaseCell<ExchangeCostData>, 'SectExchangeIconSkin') {
  update(itemVo: Partial<ItemVo>, hasNum: Numeric, costNum: Numeric): void {
    this.data = { itemVo, hasNum, costNum };
  }

  protected override dataChanged(): void {
    const { itemVo, hasNum, costNum } = this.data;
    this.itemIcon.update({ i: itemVo.i ?? 0, c: 0 });
    this.itemIcon.showNum(false);
    this.numLb.textFlow = trRich(toNumber(hasNum) >= toNumber(costNum) ? ENOUGH : SHORT, costNum);
  }
}
