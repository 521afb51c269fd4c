/*
 * Turns the server names given to `open` into numbered rows for the list; opened without names, it
 * shows no rows.
 */
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { BaseView } from '@/framework/view/BaseView';
import { type WarZoneRow, WjbzZhanquItem } from './WjbzZhanquItem';

registerComponents('contest', { WjbzZhanquItem });

/** The servers that take part in a contest. */
export class WarZoneView extends skinned(BaseView, 'WjbzZhanquSkin') {
  override open(names: readonly string[] = []): void {
    super.open(names);
    this.showNames(names);
  }

  protected showNames(names: readonly string[]): void {
    // The cell shows its background for an even `id`, so the first and third names are shaded.
    this.itemList.items = names.map((name, id): WarZoneRow => ({ id, name }));
  }
}
