/*
 * Lists each row of the overview table, locked or not, and leaves it to the cells to judge them.
 */
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SystemadvConfig } from './SystemadvConfig';

const TITLE = 11560;

/** All systems with what they are and when they open. */
export class SystemadvMainView extends skinned(BaseView, 'SystemadvMainSkin') {
  override refresh(): void {
    // The list gets a copy, so it never holds the table's own array.
    this.list.items = [...SystemadvConfig.overview.rows];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
  }
}
