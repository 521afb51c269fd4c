import { GrowthPage } from '@/common/growth/GrowthPage';
import { oneKeyStep, type Step } from '@/common/growth/step';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import type { EquipmentModel } from './EquipmentModel';

/** A page with a row for each entry of the chosen position, of which one is chosen and raised. */
export class EntryPage extends skinned(GrowthPage<EquipmentModel>, 'EquipmentEntrySkin') {
  #place: number | undefined;

  /** Shows the rows, and gives the chosen one: until the player chooses, the first that can be raised. */
  protected showEntries<Row extends object>(
    rows: readonly Row[],
    stepOf: (row: Row) => Step,
  ): Row | undefined {
    const steps = rows.map(stepOf);
    this.#place ??= Math.max(0, steps.indexOf(oneKeyStep(steps)));
    this.list.items = rows.map((row, place) => ({ ...row, isSelect: place === this.#place }));
    return rows[this.#place];
  }

  protected override thingChanged(): void {
    this.#place = undefined;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ index }: ItemTap) => {
      this.#place = index;
      this.refresh();
    });
  }
}
