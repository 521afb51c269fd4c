/*
 * Shows the clan shop in two tabs, ordinary goods that can be renewed and secret ones from the
 * config, and sends the request to renew. `refresh` redraws everything from the model's `n`
 * (renewals used) and `spids` (the goods on offer), and choosing a tab merely sets `#tab` and
 * calls it. The renew button tests the same free allowance that `refresh` displays, so label and
 * charge agree.
 */
import { addIconText } from '@/common/display/costs';
import { setList } from '@/common/list/setList';
import { canPay, says } from '@/common/shortage';
import { showTabs } from '@/common/tab/showTabs';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { sortList } from '@/framework/helpers/sortList';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';
import { ClanListView } from '../ClanListView';
import type { ClanModel } from '../ClanModel';

const TABS = [12432, 12433];
const REFRESHES = 12436;
const FREE_REFRESHES = 12437;
/** The `type` of secret goods. */
const SECRET = 2;

/** The clan's shop: goods that change, and secret ones that open with the building. */
export class ClanTreasureView extends skinned(ClanListView<ClanModel>, 'ClanTreasureViewSkin') {
  protected override readonly help = [12441, 12440] as const;
  #tab = 0;
  /** The ordinary goods that were drawn last, and how often they had been renewed. */
  #goods: string | undefined;

  override open(): void {
    super.open();
    const choose = (tab: number) => {
      this.#tab = tab;
      this.refresh();
    };
    // Reset on each opening to match the index 0 that `showTabs` is given; otherwise the groups
    // could show another tab than the one marked.
    this.#tab = 0;
    showTabs(
      this.tabList,
      TABS.map((id) => tr(id)),
      0,
      choose,
      TabBtnType.TAB_BTN18,
    );
    this.own(() => this.tabList.release());
  }

  override refresh(): void {
    const { n, spids } = this.model.clan;
    const [most, free] = [ClanConfig.getInitNumber('shopTimes'), ClanConfig.getInitNumber('shopFree')];
    const { k, v } = ClanConfig.getInitCost('shopItem');
    this.ordinaryGp.visible = this.#tab === 0;
    this.secretGp.visible = this.#tab === 1;
    // Who taps there in that moment hasn't seen the new goods yet, nor that the next ones cost something.
    const goods = [n, ...spids].join();
    if (this.#goods !== undefined && goods !== this.#goods && this.ordinaryGp.visible)
      strayTaps.guard(this.ordinaryGp);
    this.#goods = goods;
    // The setting has one part for each tab, split by "|", and the items within a part are split
    // by ",".
    const held = ClanConfig.getInitList('shopHave', '|')[this.#tab]?.split(',') ?? [];
    addIconText(this.heldGp, held, 0, { size: 24, textColor: Palette.cream });
    // Clamped, so more renewals than the maximum read as 0 left.
    this.timesLb.textFlow = trRich(REFRESHES, Math.max(0, most - n), most);
    this.freeTimesLb.textFlow = trRich(FREE_REFRESHES, Math.max(0, free - n), free);
    // With 2 free renewals and `n` 1, one is left and the label shows; at `n` 2 the price takes
    // its place.
    this.freeLb.visible = free > n;
    this.costIcon.visible = free <= n;
    this.costIcon.setPrice({ k, v });
    this.refreshBtn.setUsable(n < most);
    setList(this.list, spids);
    setList(this.secretList, sortList([...ClanConfig.shop.where('type', SECRET)], ['sort', 'id'], false));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const renew = () => void this.applyFunc(ProtoType.CLAN_RESET_REQ);
    this.tap(this.refreshBtn, () => {
      // Payment is checked only once the free renewals are used up, so a player without the item
      // can still use those.
      if (ClanConfig.getInitNumber('shopFree') > this.model.clan.n) renew();
      else if (canPay(ClanConfig.getInitCost('shopItem'), says())) renew();
    });
  }
}
