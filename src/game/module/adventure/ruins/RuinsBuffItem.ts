/*
 * Shows rich text that arrives finished; its wording and colours are up to whoever supplies the
 * data.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** The line of one buff. */
export class RuinsBuffItem extends skinned(BaseCell<Rich>, 'RuinsBuffItemSkin') {
  protected override dataChanged(): void {
    this.lb.textFlow = this.data;
  }
}
