/*
 * Hosts the trial and the tempering as tabs of one window and sets up its frame. The pages are
 * chosen by feature switches: the trial is there in every case, the tempering only when none of
 * the listed features is on.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { DemonsHeartView } from './DemonsHeartView';
import { DemonsMeatView } from './DemonsMeatView';
import type { DemonsModel } from './DemonsModel';

const HELP = 9167;

/**
 * One of these being on is enough to hide the tempering tab.
 */
const REVIEWS = [FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER, FunctionID.XUNLU_EXAMINE_VERIFY_SERVER];

/** The frame around the trial and the tempering. */
export class DemonsView extends skinned(TabHost<DemonsModel>, 'DemonsViewSkin') {
  protected override pages(): PageRow[] {
    const heart = {
      id: ViewConst.DemonsHeartView,
      view: DemonsHeartView,
      caption: '心魔试炼',
    };
    const meat = {
      id: ViewConst.DemonsMeatView,
      view: DemonsMeatView,
      caption: '肉身淬炼',
    };
    // The trial stays first in both lists, so it keeps its place whether or not the tempering
    // follows.
    return REVIEWS.some((review) => services.hasFeature(review)) ? [heart] : [heart, meat];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_demons');
    this.fullDlg.addHomeHeadIds([ItemIds.Spirit, ItemIds.wood, ItemIds.iron]);
    this.fullDlg.addHomeBottomIds(ViewConst.DemonsView);
    // The help covers the window as a whole, with one text for both tabs.
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
  }
}
