import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

export interface HerbLine {
  itemId: number;
  /** The minutes that one is worth. */
  addTime: number;
  /** How many are chosen. */
  curNum: number;
  /** True when no more herbs may be added. */
  checkFunc(): boolean;
  /** The most of this one that may be chosen. */
  getMaxNumFunc(): number;
  /** Hears of the new count. */
  callFunc(count: number): void;
}

const COUNT = 1473;
const WORTH = 1474;
const NONE_HELD = 12642;

/** A herb, and how many of it are chosen. */
export class DiscipleHealingEatItem extends skinned(BaseCell<HerbLine>, 'DiscipleHealingEatItemSkin') {
  constructor() {
    super();
    this.tap(this.minusBtn, () => {
      if (this.data.curNum >= 1) this.data.callFunc(this.data.curNum - 1);
    });
    this.tap(this.plusBtn, () => {
      if (this.data.curNum < this.#held && !this.data.checkFunc()) this.data.callFunc(this.data.curNum + 1);
    });
    this.tap(this.countGp, () => this.#type());
  }

  protected override dataChanged(): void {
    const { itemId, addTime, curNum } = this.data;
    this.icon.data = { item: { i: itemId, c: this.#held } };
    this.nameLb.text = ItemConfig.getItemName(itemId);
    this.worthLb.textFlow = trRich(WORTH, addTime);
    this.countLb.textFlow = trRich(COUNT, curNum, this.#held);
  }

  get #held(): number {
    return ItemUtils.getItemCount(this.data.itemId);
  }

  #type(): void {
    const { curNum, checkFunc, getMaxNumFunc, callFunc } = this.data;
    if (!curNum && checkFunc()) return;
    if (!this.#held) toast(NONE_HELD);
    else
      App.ViewManager.open(ViewConst.Caculator, {
        selecteNum: curNum,
        maxNumLimit: getMaxNumFunc(),
        // An earlier portion may have worked meanwhile.
        handler: (count) => callFunc(Math.min(count, getMaxNumFunc())),
      });
  }
}
