/*
 * Frames the carnival: a banner with the time, a strip of four tabs that each show a page of their
 * own, and a button to the store. TABS says which page and which red mark belong to a tab, and the
 * strip builds its entries from it. The marks of the tabs and the store's glow come from the same
 * redsOf result for the event.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { firstView } from '@/common/activity/activities';
import { PageStrip } from '@/common/activity/PageStrip';
import { skinned } from '@/engine/ui/Component';
import { fatxan_mc_txtx, yuanBtnEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { tr } from '@/framework/tr';
import { type Khactivity, redsOf } from './carnivalRecord';
import { KhactivityLeiChongView, KhactivityRiChangView } from './claimTabs';
import { KhactivityLeiXiaoView } from './KhactivityLeiXiaoView';
import { KhactivityTeHuiView } from './KhactivityTeHuiView';

/**
 * Each red is a key of what redsOf returns. The last tab has undefined there and so is never lit.
 */
const TABS = [
  { textId: 11142, page: { KhactivityRiChangView }, red: 'daily' },
  { textId: 11139, page: { KhactivityLeiChongView }, red: 'recharge' },
  { textId: 11140, page: { KhactivityLeiXiaoView }, red: 'spend' },
  { textId: 11141, page: { KhactivityTeHuiView }, red: undefined },
] as const;

/** The carnival's page: its time, its four tabs, and the way to its store. */
export class KhactivityMainView extends skinned(ActivityPage<Khactivity>, 'KhactivityMainSkin') {
  /**
   * The entries are given as a function, because the event's id is not to be read while the view
   * is still being constructed. A tab's id is its place in TABS, so a change of order changes the
   * ids.
   */
  readonly #strip: PageStrip = new PageStrip(this, {
    entries: () =>
      TABS.map(({ textId, page, red }, id) => ({
        id,
        name: tr(textId),
        page: firstView(page),
        args: [this.event.id],
        glow: fatxan_mc_txtx,
        isLit: () => red !== undefined && redsOf(this.event)[red],
      })),
  });

  /**
   * The base class gets the activity's id first, since the strip's entries read this.event. The
   * pages are then registered before the strip opens one of them.
   */
  override open(activityId?: number): void {
    super.open(activityId);
    this.#strip.registerAll();
    this.#strip.open();
  }

  override refresh(): void {
    this.banner.updateTime({ banner: 'khhd_img_banner_png', model: this.event, i18: 11138 });
    this.#strip.refresh();
    MCUtils.getInstance().setBtnEffect(this.shopBtn, yuanBtnEff, redsOf(this.event).store);
  }
}
