import { ItemUtils } from '@/common/ItemUtils';
import { openItemDetail } from '@/common/item/openItemDetail';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { ItemVo } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { standing } from './LingBaoAttrItem';
import { LingBaoConfig } from './LingBaoConfig';
import { TOO_FEW } from './lingBaoLooks';

/** How many of an item can help a treasure; one at the least, so that who has reached the cap is told of it. */
function mostOf(tid: number, item: number): number {
  const lacks = LingBaoConfig.side.entries.map(([id]) => {
    const side = Number(id);
    const { value, cap } = standing({ tid, side });
    return LingBaoConfig.getSideItems(side).includes(item) ? Math.ceil(cap - value) : 0;
  });
  return Math.max(1, ...lacks);
}

/**
 * Asks for one of some items and an amount. It stays open until the player or who has opened it closes it, or the screen
 * below goes.
 */
export class LingBaoAttrUpView extends skinned(BaseView, 'LingBaoAttrUpSkin') {
  #showItems = () => {};

  /**
   * For a treasure the counts follow the bag, and nobody can choose more than its side still lacks, since a unit trains it
   * by a point at the least; without one, each count is the most that can be chosen.
   */
  override open(
    tid: number | undefined,
    items: readonly ItemVo[],
    onChosen?: (itemId: number, amount: number) => void,
    title = '培养灵宝',
  ): void {
    super.open(tid, items, onChosen, title);
    void goWithScreen(this);
    this.#showItems = () => {
      if (!tid) return this.picker.show(items);
      const held = items.map(({ i }) => ({ i, c: ItemUtils.getItemCount(i) }));
      this.picker.show(held, ({ i, c }) => Math.min(c, mostOf(tid, i)));
    };
    this.commDlg.title = title;
    this.listen(this.picker, 'change', () => this.refreshSoon());
    this.tap(this.okBtn, () => {
      const { chosen } = this.picker;
      // Who taps on doesn't mean the same amount again, unless he gives one at a time.
      if (chosen && chosen.c > 1) strayTaps.guard();
      if (chosen?.c) return onChosen?.(chosen.i, chosen.c);
      toast(TOO_FEW);
      if (chosen) openItemDetail(chosen.i);
    });
  }

  override refresh(): void {
    this.#showItems();
    const isHeld = Boolean(this.picker.chosen?.c);
    this.okBtn.look = isHeld ? 'gold' : 'jade';
    this.okBtn.label = isHeld ? '确定' : '获取途径';
  }
}
