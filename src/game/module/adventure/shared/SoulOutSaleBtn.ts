import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** A tick box for a kind of loot. */
export class SoulOutSaleBtn extends skinned(BasePart, 'SoulOutSaleBtnSkin') {
  /** The quality or type that it stands for. */
  idx = 0;

  get isOn(): boolean {
    return this.gouImg.visible;
  }

  setData(label: Rich, idx: number, isOn: boolean): void {
    this.btnLb.textFlow = label;
    this.idx = idx;
    this.gouImg.visible = isOn;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.baseGp, () => {
      this.gouImg.visible = !this.isOn;
    });
  }
}
