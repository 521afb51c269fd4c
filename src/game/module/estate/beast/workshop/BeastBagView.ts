/*
 * Lists the items that the model's getItemByType gives, in a skin whose title and button are set
 * up once, when the children are made.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { BeastModel } from '../BeastModel';

const TITLE = 7147;

/** The materials and making items of the beasts. */
export class BeastBagView extends skinned(BaseView<BeastModel>, 'FaBaoBagViewSkin') {
  override refresh(): void {
    this.list.items = this.model.getItemByType();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.textId = TITLE;
    // This screen gives the button no action, so it is hidden.
    setShown(this.goBtn, false);
  }
}
