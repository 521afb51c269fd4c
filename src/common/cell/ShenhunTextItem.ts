import { rich, type Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** One line of an attribute list; `attrMapToData` of `GameUtils` makes them. */
export interface ShenhunTextData {
  name: Words;
  value: number | Words;
  skinName?: string;
  /** Plain text without a strip behind it, the value right after the name. */
  noBg?: boolean;
}

const PLAIN = 'ShenhunTextItemSkin';

/** An attribute with its value. Each line may bring a skin of its own. */
export class ShenhunTextItem extends skinned(BaseCell<ShenhunTextData>, PLAIN) {
  protected override dataChanged(): void {
    const { name, value, skinName = PLAIN, noBg = false } = this.data;
    this.skinName = skinName;
    this.currentState = noBg ? 'noBg' : '';
    this.titleLb.textFlow = name;
    this.valueLb.textFlow = rich(value);
  }
}
