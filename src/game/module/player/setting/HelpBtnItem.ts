/*
 * Writes a help topic's name on its button in the list whenever the cell's data changes.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { HelpRow } from './HelpConfig';

/** The button of a help topic. */
export class HelpBtnItem extends skinned(BaseCell<HelpRow>, 'HelpBtnSkin') {
  protected override dataChanged(): void {
    this.nameLb.text = this.data.name;
  }
}
