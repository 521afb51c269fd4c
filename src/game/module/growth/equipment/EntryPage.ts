import { GrowthPage } from '@/common/growth/GrowthPage';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import type { EquipmentModel } from './EquipmentModel';

/** A page with a row for each entry of the chosen position, of which one is chosen and raised. */
export class EntryPage extends skinned(GrowthPage<EquipmentModel>, 'EquipmentEntrySkin') {
  #place = 0;

  /** Shows the rows, and gives the chosen entry. */
  protected showEntries<Row extends object>(rows: readonly Row[]): Row | undefined {
    this.list.items = rows.map((row, place) => ({ ...row, isSelect: place === this.#place }));
    return rows[this.#place];
  }

  protected override thingChanged(): void {
    this.#place = 0;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ index }: ItemTap) => {
      this.#place = index;
      this.refresh();
    });
  }
}
