/*
 * Shows the text it is opened with and offers two ways to pay; a third button just closes it.
 * Either payment sends its `BuyType` and closes the view at once, without waiting for the answer,
 * so a second tap can't buy again.
 */
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { BuyType } from './MuLongConst';

/** Asks which of two currencies pays for a purchase. */
export class MuLongTips extends skinned(BaseView, 'MuLongTipsSkin') {
  override open(text: Words): void {
    super.open(text);
    this.contLab.textFlow = text;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leftBtn, () => this.closeSelf());
    this.tap(this.concentBtn, () => this.#buy(BuyType.XianShi));
    this.tap(this.rightBtn, () => this.#buy(BuyType.ShengWang));
  }

  #buy(type: number): void {
    void this.applyFunc(ProtoType.DAGHUNT_BUY_REQ, type);
    this.closeSelf();
  }
}
