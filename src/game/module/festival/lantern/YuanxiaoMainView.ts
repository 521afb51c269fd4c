/*
 * Frames a section with its title, time left, help and close buttons, and opens the section's own
 * pages inside `contentGp`. The type passed in picks both the title picture and, through
 * `sectionOf`, the tab that holds the banner and the pages.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { ViewClass } from '@/framework/view/ViewManager';
import { type LanternEvent, sectionOf, YuanxiaoType } from './LanternEvent';

const HELP = 13860;
const TIME = { textId: 12110, endText: 3377 };

/**
 * Keyed by section type; a type without an entry leaves the title picture empty.
 */
const TITLES: Readonly<Record<number, string>> = {
  [YuanxiaoType.bty]: 'jxyx_fonts_bty_png',
  [YuanxiaoType.cdm]: 'jxyx_fonts_cdm_png',
  [YuanxiaoType.fld]: 'jxyx_fonts_fld_png',
  [YuanxiaoType.gift]: 'jxyx_fonts_yxl_png',
  [YuanxiaoType.login]: 'jxyx_fonts_nyx_png',
};

/** The frame around one section of the lantern event. */
export class YuanxiaoMainView extends skinned(ActivityPage<LanternEvent>, 'YuanxiaoMainSkin') {
  /** Opens with one of `YuanxiaoType`. */
  override open(type: number = YuanxiaoType.login): void {
    super.open();
    const section = sectionOf(this.event, type);
    this.setResGp('release_1145');
    // A section with a banner of its own switches the frame to its 'plain' state.
    this.currentState = section?.banner ? 'plain' : '';
    this.titleImg.source = TITLES[type] ?? '';
    this.showTime(this.timeLb, TIME);
    this.tap(this.receiveBtn, () => this.closeSelf());
    this.tap(this.helpBtn, () => openHelp(HELP));
    // A swipe that slips off the board must not end the game.
    if (type !== YuanxiaoType.bty) this.tap(this.rect, () => this.closeSelf());
    // A section may bring several pages or none; without a tab the frame stays empty.
    for (const [name, page] of Object.entries(section?.page ?? {})) {
      const viewId = ViewConst[name as ViewName];
      // Comes before the open call, which needs the page's class and its place in the frame to be
      // known.
      App.ViewManager.registerSub(
        ViewConst.YuanxiaoMainView,
        viewId,
        page as unknown as ViewClass,
        this.contentGp,
      );
      App.ViewManager.open<number>(viewId, this.event.id);
    }
  }
}
