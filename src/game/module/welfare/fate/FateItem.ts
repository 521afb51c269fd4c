/*
 * Draws the reward cell for one day and decides what a tap on its item does. The cell keeps no
 * state of its own: it redraws whenever new data arrives, and a tap reads that same data again,
 * leaving the request itself to the claim callback inside it.
 */
import { setGrayFilter } from '@/common/display/colours';
import { ItemUtils } from '@/common/ItemUtils';
import { openItemDetail } from '@/common/item/openItemDetail';
import { skinned } from '@/engine/ui/Component';
import { strToItemData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const CLAIMABLE = 11021;
const DAYS = 10582;
const BAG_FULL = 3145;

export interface FateDay {
  day: number;
  reward: ItemPair;
  /** The reward is taken. */
  isReceive: boolean;
  isClaimable: boolean;
  claim(): void;
}

/** The reward for so many days. */
export class FateItem extends skinned(BaseCell<FateDay>, 'FateItemSkin') {
  protected override dataChanged(): void {
    const { day, reward, isReceive, isClaimable } = this.data;
    this.rewardItem.data = { ...strToItemData(reward), callBack: () => this.#tapped() };
    // With 'none' a taken reward gets no taps at all, while 'passive' still lets its interactive
    // children have them.
    this.rewardItem.eventMode = isReceive ? 'none' : 'passive';
    setGrayFilter(this.rewardItem, isReceive);
    this.gotImg.visible = isReceive;
    this.dayLb.textFlow = isClaimable ? trRich(CLAIMABLE) : trRich(DAYS, day);
  }

  #tapped(): void {
    const { reward, isClaimable, claim } = this.data;
    // Room in the bag matters only for a claimable day; until then a tap just shows the item.
    if (!isClaimable) openItemDetail(reward);
    else if (ItemUtils.getIsHasSpace([reward])) claim();
    else toast(BAG_FULL);
  }
}
