import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Achievement } from './achievements';

/** When something was reached, and what it was. */
export const LOG_LINE = 310;

/** A line of the log of what the player has reached. */
export class FlyUpLogItem extends skinned(BaseCell<Achievement>, 'FlyUpLogItemSkin') {
  protected override dataChanged(): void {
    const { row, f } = this.data;
    this.textLb.textFlow = trRich(LOG_LINE, f, row.des);
  }
}
