import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

/** Base of the popups in which the player ticks what an expedition sells by itself. */
export class SaleChooserView extends skinned(BaseView, 'SendSellSkin') {
  /** To be called in `open`: the kinds of loot, whose text ids count up from the first. */
  protected offer(
    kinds: readonly number[],
    firstText: number,
    sold: readonly number[],
    save: (chosen: number[]) => void,
  ): void {
    const buttons = [
      this.btn0,
      this.btn1,
      this.btn2,
      this.btn3,
      this.btn4,
      this.btn5,
      this.btn6,
      this.btn7,
      this.btn8,
    ];
    buttons.forEach((button, place) => {
      const kind = kinds[place] ?? 0;
      button.visible = place < kinds.length;
      button.setData(trRich(firstText + place), kind, button.visible && sold.includes(kind));
    });
    this.tap(this.sureBtn, () => {
      save(buttons.filter(({ isOn }) => isOn).map(({ idx }) => idx));
      this.closeSelf();
    });
  }
}
