import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** An entry of a drop-down box. Its owner may add fields of its own. */
export interface DownBoxEntry {
  name: Words;
  skinName?: string;
  /** Fills the other parts of that skin. */
  callFunc?(cell: LineupDownBoxItem): void;
}

const PLAIN = 'LineupDownBoxItemSkin';

/** A line of a drop-down box. */
export class LineupDownBoxItem extends skinned(BaseCell<DownBoxEntry>, PLAIN) {
  protected override dataChanged(): void {
    this.skinName = this.data.skinName ?? PLAIN;
    this.nameLb.textFlow = this.data.name;
    this.data.callFunc?.(this);
  }
}
