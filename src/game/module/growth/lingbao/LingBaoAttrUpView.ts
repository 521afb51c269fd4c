import { ItemUtils } from '@/common/ItemUtils';
import { openItemDetail } from '@/common/item/openItemDetail';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { ItemVo } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { TOO_FEW } from './lingBaoLooks';

/**
 * Asks for one of some items and an amount. It stays open until the player or who has opened it closes it, or the screen
 * below goes.
 */
export class LingBaoAttrUpView extends skinned(BaseView, 'LingBaoAttrUpSkin') {
  #items: () => readonly ItemVo[] = () => [];

  /** For a treasure the amounts follow the bag; without one, each count is the most that can be chosen. */
  override open(
    tid: number | undefined,
    items: readonly ItemVo[],
    onChosen?: (itemId: number, amount: number) => void,
    title = '培养灵宝',
  ): void {
    super.open(tid, items, onChosen, title);
    void goWithScreen(this);
    this.#items = () => (tid ? items.map(({ i }) => ({ i, c: ItemUtils.getItemCount(i) })) : items);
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
    this.picker.show(this.#items());
    this.okBtn.setGrey(!this.picker.chosen?.c);
  }
}
