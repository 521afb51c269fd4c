import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** The figure of a red bag. */
export class NewyearRedQiangItem extends skinned(BasePart, 'NewyearRedQiangItemSkin') {
  /** What a tap on it does. */
  tapped: (() => void) | undefined;

  constructor() {
    super();
    this.tap(this.rootGp, () => this.tapped?.());
  }

  setName(name: string): void {
    this.nameLb.text = name;
  }

  setIcon(itemId: number, textId: number, count: number): void {
    this.moneyIT.setItemById(itemId, textId, count);
  }

  /** Shows or hides the strip with the money. */
  setDiGrp(isShown: boolean): void {
    this.diGp.visible = isShown;
  }

  setRootGrp(degrees: number): void {
    this.rootGp.angle = degrees;
  }
}
