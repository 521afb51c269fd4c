import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { ProductScreen } from '../ProductScreen';

const HELP = 13105;

/** The library of the cave, where books are read for comprehension and cultivation. */
export class WuDaoMainView extends skinned(ProductScreen, 'WuDaoMainSkin') {
  override refresh(): void {
    this.panel.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_library', 'release_danfang2');
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
  }
}
