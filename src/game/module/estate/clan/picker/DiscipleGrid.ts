import { setList } from '@/common/list/setList';
import { Component, skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import type { DiscipleVo } from '../DiscipleVo';
import type { DiscipleChoice } from './DiscipleChoice';
import type { DiscipleIconData } from './DiscipleIcon';

/** Heads of disciples, four in a row, with a hint where there are none. It needs a height. */
export class DiscipleGrid extends skinned(Component, 'DiscipleGridSkin', {
  /** The text id of the hint; 0 for the usual words. */
  emptyId: 0,
}) {
  show(cells: readonly DiscipleIconData[]): void {
    setList(this.list, cells);
    if (this.emptyId) this.emptyLb.textFlow = trRich(this.emptyId);
  }

  /** Shows who is offered and marks the chosen; a tap picks, and `changed` follows. */
  offer(
    choice: DiscipleChoice,
    changed: () => void,
    look?: (disciple: DiscipleVo) => DiscipleIconData,
  ): void {
    this.show(
      choice.cells.map((cell) => ({
        ...cell,
        callBack: () => choice.pick(cell.discipleVo) && changed(),
        ...look?.(cell.discipleVo),
      })),
    );
  }
}
