import { Palette } from '@/engine/Palette';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { type ItemVo, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const ENOUGH = 130;
const SHORT = 131;
const TOO_FEW = 0xdb3623;

export interface ExchangeCostData {
  itemVo: Partial<ItemVo>;
  hasNum: Numeric;
  costNum: Numeric;
  /** How many the player holds stands before the number needed. */
  showsHeld?: boolean | undefined;
}

/** An item that something costs, with the number needed in the colour that tells whether the player has it. */
export class SectExchangeIconRender extends skinned(BaseCell<ExchangeCostData>, 'SectExchangeIconSkin') {
  update(itemVo: Partial<ItemVo>, hasNum: Numeric, costNum: Numeric): void {
    this.data = { itemVo, hasNum, costNum };
  }

  protected override dataChanged(): void {
    const { itemVo, hasNum, costNum, showsHeld } = this.data;
    this.itemIcon.update({ i: itemVo.i ?? 0, c: 0 });
    this.itemIcon.showNum(false);
    const isEnough = toNumber(hasNum) >= toNumber(costNum);
    this.numLb.textFlow = showsHeld
      ? joinRich(
          [
            toHtmlStr(hasNum, { color: isEnough ? Palette.text : TOO_FEW }),
            toHtmlStr(`/${costNum}`, { color: Palette.text }),
          ],
          '',
        )
      : trRich(isEnough ? ENOUGH : SHORT, costNum, hasNum);
  }
}
