/*
 * Turns each pill of a group into a line of name, count and limit, and hides the dividing image
 * under the last group. A count that has reached its limit turns brown: 5 of 5 is brown, 4 of 5
 * stays plain.
 */
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow, toHtmlStr } from '@/framework/helpers/format';
import { BaseCell } from '@/framework/view/BaseCell';
import type { PillUse } from './pillLimits';

export interface PillGroup {
  pills: readonly PillUse[];
  isLast: boolean;
}

/** The pills of one tier that were taken, with a line to the next tier. */
export class ConcentrateDanAllItem extends skinned(BaseCell<PillGroup>, 'ConcentrateDanAllItemSkin') {
  protected override dataChanged(): void {
    const lines = this.data.pills.map(({ name, used, limit }) =>
      formatTextFlow(
        '{0}  {1}/{2}',
        name,
        used >= limit ? toHtmlStr(used, { color: Palette.brown }) : used,
        limit,
      ),
    );
    setList(this.itemGp, lines);
    setShown(this.fgxImg, !this.data.isLast);
  }
}
