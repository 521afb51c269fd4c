/*
 * Sets up a tab host with a single page, the view of the chain, and adds the item counters at the
 * head and the entry at the bottom.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { SpiritualBodyView } from './SpiritualBodyView';

/** The frame around the spiritual body. */
export class SpiritualBodyMainView extends skinned(TabHost, 'SpiritualBodyMainSkin') {
  protected override pages(): PageRow[] {
    return [
      {
        id: ViewConst.SpiritualBodyView,
        view: SpiritualBodyView,
        pictures: ['lt_btn_lti_png', 'lt_btn_lti1_png'],
      },
    ];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds([ItemIds.Spirit, ItemIds.wood, ItemIds.iron]);
    // Takes the id of this frame; the page inside has another.
    this.fullDlg.addHomeBottomIds(ViewConst.SpiritualBodyMainView);
  }
}
