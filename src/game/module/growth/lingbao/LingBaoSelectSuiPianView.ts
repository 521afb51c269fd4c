/*
 * Lets the player choose, unit by unit, which of the offered items pay for a cost of `need`
 * pieces. `open` builds the ticks from the offer and earlier picks, `refresh` shows them, and a
 * change in the picker leads back to `refresh`. The caller hears of the choice through `onChosen`,
 * after a tap on the OK button.
 */
import { UnitTicks } from '@/common/picker/UnitTicks';
import { skinned } from '@/engine/ui/Component';
import { type ItemVo, pairToItemVo } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { COST_TEXTS, heldText, TOO_FEW } from './lingBaoLooks';

/** Ticks the pieces that go into a star or an ascension. */
export class LingBaoSelectSuiPianView extends skinned(BaseView, 'LingBaoSelectSuiPianSkin') {
  #ticks = new UnitTicks(() => []);
  #need = 0;

  override open(
    offered: readonly ItemVo[],
    need: number,
    picks: readonly ItemVo[] = [],
    onChosen?: (picks: ItemVo[]) => void,
  ): void {
    super.open(offered, need, picks, onChosen);
    // More of one piece than it takes can't be ticked anyway.
    const ticks = new UnitTicks(() => offered.map(({ i, c }) => ({ k: i, v: Math.min(c, need) })));
    // `fill` takes the total to reach, so each earlier pick raises it by its own count: picks of 2
    // and 3 fill to 2, then to 5.
    for (const { i, c } of picks) ticks.fill(ticks.count + c, (item) => item === i);
    this.#ticks = ticks;
    this.#need = need;
    this.tap(this.okBtn, () => {
      this.closeSelf();
      onChosen?.(pairToItemVo(ticks.chosen));
    });
  }

  override refresh(): void {
    this.countLb.textFlow = heldText(COST_TEXTS, this.#ticks.count, this.#need);
    this.fillBtn.setUsable(this.#ticks.count < this.#need);
    this.picker.show({
      ticks: this.#ticks,
      most: this.#need,
      tooMany: '已经选够了',
      empty: '没有可用的碎片',
      onChange: () => this.refresh(),
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fillBtn, () => this.picker.fill() || toast(TOO_FEW));
  }
}
