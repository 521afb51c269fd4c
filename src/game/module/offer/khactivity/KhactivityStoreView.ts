/*
 * Fills a popup list with the store's goods under two tabs and sells them for items. A refresh
 * takes the rows from `texts.note` and the purchases from `state.store`, and `#goodsOf` turns them
 * into cells whose callback leads to `#buy`. The tick works apart from that: a tap flips
 * `own.isStoreTishi`, which `redsOf` reads for the store's red mark, and `notify` then announces
 * the change.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { type CommShopData, CommShopItem } from '@/common/cell/CommShopItem';
import { GameUtils } from '@/common/GameUtils';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { Khactivity } from './carnivalRecord';
import { KhactivityConfig } from './KhactivityConfig';

const SHORT_OF = 855;
/** The two tabs of the store, as its rows name them, with their texts. */
const TABS = [
  [1, 11161],
  [2, 11162],
] as const;

/** The carnival's store, with the tick that keeps its button from glowing. */
export class KhactivityStoreView extends skinned(ActivityPage<Khactivity>, 'KhactivityStoreSkin') {
  override refresh(): void {
    this.rows.show({
      cell: CommShopItem,
      wallet: { label: '', items: KhactivityConfig.getCurrencies(), countText: 11165 },
      tabs: TABS.map(([tab, textId]) => ({ name: tr(textId), rows: this.#goodsOf(tab) })),
    });
    // The tick stands for the glow being off, hence the negation: while `isStoreTishi` is true,
    // the mark is hidden.
    this.gouGrp.data = { text: trRich(11150), isShow: !this.event.own.isStoreTishi };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.rows.fitPopup();
    this.tap(this.gouGrp, () => {
      const { event } = this;
      event.own.isStoreTishi = !event.own.isStoreTishi;
      event.notify();
    });
  }

  #goodsOf(tab: number): CommShopData[] {
    const { state, texts } = this.event;
    return texts.note
      .filter(({ type }) => type === tab)
      .map(({ id, reward, dedicate, num }) => {
        // An id without an entry counts as not bought. Of a limit of 5, 2 bought leave 3; 6 bought
        // give 0 and not -1, so that `isSellOut` still holds.
        const left = Math.max(0, num - (state.store[id] ?? 0));
        return {
          exchange: { i: reward.k, c: reward.v },
          needItem: [{ i: dedicate.k, c: dedicate.v }],
          txt: trRich(left ? 11156 : 11164, left),
          isSellOut: left === 0,
          btnLb: tr(11159),
          checksBag: false,
          callback: () => this.#buy(id, reward, dedicate),
        };
      });
  }

  /**
   * Price first, then room: for a player who can't pay, the bag isn't asked about at all.
   */
  #buy(id: number, goods: ItemPair, price: ItemPair): void {
    if (canPay(price, says(SHORT_OF)) && !GameUtils.isFullBag([goods]))
      void this.applyFunc(ProtoType.ACT_SXBUY_REQ, id);
  }
}
