/*
 * Lists the extra tiers of one type at a time. The chosen type is kept in the view; a tab changes
 * it and calls refresh, which reads the tiers from the event again.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { setList } from '@/common/list/setList';
import { CommTabList } from '@/common/tab/CommTabList';
import { skinned } from '@/engine/ui/Component';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { tr } from '@/framework/tr';
import { EXTRA_TABS, getMoreDataByType, getTabRedPoint, type InviteEvent, MoreType } from './invitations';

const TITLE = 11294;

/** The extra tiers alone, with a glow on each tab that has something to claim. */
export class YqhlActDetailView extends skinned(ActivityPage<InviteEvent>, 'YqhlActDetailSkin') {
  readonly #tabs = new CommTabList();
  #type: number = MoreType.leiYao;

  override open(): void {
    super.open();
    this.dlg.title = tr(TITLE);
    // A reopened view starts from this type, whatever tab was chosen before.
    this.#type = MoreType.leiYao;
    this.#tabs.initData<number>({
      list: this.tabList,
      names: EXTRA_TABS.map(({ name }) => tr(name)),
      views: EXTRA_TABS.map(({ type }) => type),
      onSelect: (type) => {
        this.#type = type;
        // An offset from a longer list would otherwise carry over to the next tab.
        this.giftScr.scrollY = 0;
        this.refresh();
      },
    });
    this.own(() => this.#tabs.release());
  }

  override refresh(): void {
    this.#tabs.setBtnSelected(this.#type);
    // Every tab is updated, not just the chosen one, since a claim or a push can change any of
    // them.
    for (const { type } of EXTRA_TABS)
      this.#tabs.setBtnEff(type, null, fatxan_mc_txtx, getTabRedPoint(this.event, type));
    setList(this.giftList, getMoreDataByType(this.event, this.#type));
  }
}
