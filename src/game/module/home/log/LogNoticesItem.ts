import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Notice } from './LogModel';

/** A notice, as a row of the list or in full. */
export class LogNoticesItem extends skinned(BaseCell<Notice>, 'LogNoticesItemSkin', {
  /** How many lines of it are shown; 0 for all. */
  lines: 2,
  /** What the line below invites to. */
  changeId: 13974,
}) {
  protected override dataChanged(): void {
    const { title, context } = this.data;
    this.titleLb.textFlow = new Rich(title);
    this.contentLb.textFlow = new Rich(context);
    this.mainScr.scrollY = 0;
  }
}
