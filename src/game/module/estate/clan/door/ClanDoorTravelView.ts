/*
 * Lists the configured destinations by id and, on opening, lets their cells slide in one after
 * another.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ClanConfig } from '../ClanConfig';
import { ClanListView } from '../ClanListView';
import type { ClanModel } from '../ClanModel';
import { ClanDoorTravelItem } from './ClanDoorTravelItem';

/** Where disciples can travel. */
export class ClanDoorTravelView extends skinned(ClanListView<ClanModel>, 'ClanDoorTravelViewSkin') {
  protected override readonly help = [12587, 12586] as const;

  override open(): void {
    super.open();
    this.refresh();
    // The cells have to exist before cellAt can return them, so the list is filled and laid out at
    // once. Positions without a cell of this type are skipped.
    this.validateNow();
    for (const index of ClanConfig.travel.rows.keys()) {
      const cell = this.list.cellAt(index);
      if (cell instanceof ClanDoorTravelItem) cell.playOpenEffect(index);
    }
  }

  override refresh(): void {
    setList(
      this.list,
      [...ClanConfig.travel.rows].sort((a, b) => a.id - b.id),
    );
  }
}
