import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const PLAIN = 3002;

export interface BirthAttribute {
  name: string;
  value: number;
  /** The most that any birth begins with. */
  most: number;
  /** What it raises. */
  effect: string;
}

/** What a role of a birth begins with of one attribute. */
export class BirthAttributeItem extends skinned(BaseCell<BirthAttribute>, 'BirthAttributeItemSkin') {
  protected override dataChanged(): void {
    const { name, value, most, effect } = this.data;
    this.valueLb.textFlow = trRich(PLAIN, `${name}${value}`);
    this.valueRect.width = (this.width * value) / most;
    this.effectLb.text = effect;
  }
}
