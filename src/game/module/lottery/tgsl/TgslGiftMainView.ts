/*
 * Offers the packs in two tabs and rebuilds both on each refresh. Packs for money get the event
 * itself and work out their own state in their cell, while packs for items are turned into
 * finished data here. The tick turns the light of the second tab off and on; it works through a
 * flag on the event, which getNormalGiftRedPoint reads.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { CommGiftItem, type CommGiftItemData } from '@/common/label/CommGiftItem';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { getNormalGiftRedPoint, type TgslEvent } from './TgslEvent';
import { type HighGift, TgslHighGiftItem } from './TgslHighGiftItem';

const TEXTS = { high: 11181, normal: 11182, left: 11188, none: 11189, tick: 11150 };

/** The packs of the furnace: for money on one tab, for items on the other. */
export class TgslGiftMainView extends skinned(ActivityPage<TgslEvent>, 'TgslGiftMainSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.panel.fitPopup();
    this.tap(this.tickBtn, () => {
      // The flag belongs to the event and not to this page, so notify is needed for others that
      // depend on the light.
      this.event.own.isStoreTishi = !this.event.own.isStoreTishi;
      this.event.notify();
    });
  }

  override refresh(): void {
    const { event } = this;
    // The tick is the reverse of the flag: it shows when the light is switched off.
    this.tickBtn.data = { isShow: !event.own.isStoreTishi, text: trRich(TEXTS.tick) };
    this.panel.show({
      tabs: [
        {
          name: tr(TEXTS.high),
          cell: TgslHighGiftItem,
          rows: event.texts.rank.map((pack): HighGift => ({ ...pack, event })),
        },
        {
          name: tr(TEXTS.normal),
          cell: CommGiftItem,
          rows: this.#normalGifts(),
          isRed: getNormalGiftRedPoint(event) > 0,
        },
      ],
      // The description belongs to the first tab and the tick to the second, so each hides when
      // the other tab opens.
      onTab: (tab) => {
        this.descLb.visible = tab === 0;
        this.tickBtn.visible = tab === 1;
      },
    });
  }

  /** Whether the player can pay is left to the server. */
  #normalGifts(): CommGiftItemData[] {
    const { event } = this;
    const { state, texts } = event;
    return texts.more.map(({ cost, reward, limitCount }, row) => {
      // A limit of 5 with 2 bought leaves 3. More bought than the limit gives 0 rather than a
      // negative number.
      const left = Math.max(0, limitCount - (state.cBuy[row] ?? 0));
      // The pack takes its name from its first reward, and has none if there are no rewards. The
      // cost is written back as text, so key 7 and value 20 become 7:20.
      return {
        name: reward[0] ? ItemConfig.getItemName(reward[0].k) : '',
        reward,
        type: 1,
        dedicate: `${cost.k}:${cost.v}`,
        limit: trRich(left ? TEXTS.left : TEXTS.none, left),
        limitNum: left,
        isReward: left === 0,
        // A bag too full for the reward stops the request. The position of the row, from 0,
        // identifies the pack.
        callback: () =>
          void (GameUtils.isFullBag(reward) || this.applyFunc(ProtoType.ACT_TGSHENLU_BUY_REQ, row)),
      };
    });
  }
}
