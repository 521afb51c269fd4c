import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** A pill or a wine with how often it has been taken, in lists of two columns. */
export class UseLine extends skinned(BaseCell<Rich>, 'UseLineSkin') {
  protected override dataChanged(): void {
    this.lineLb.textFlow = this.data;
  }
}
