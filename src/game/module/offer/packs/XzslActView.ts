import { ActivityPage } from '@/common/activity/ActivityPage';
import { priceLabel } from '@/common/products';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { formatByType } from '@/framework/helpers/durationText';
import { isAmong } from '@/framework/helpers/isAmong';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { buyAction } from '@/game/module/offer/shared/actions';
import type { XzslEvent } from './liveGifts';
import { getCd, getGiftList } from './liveGifts';
import type { XzslActData } from './XzslActConfig';
import { XzslActConfig } from './XzslActConfig';
import type { XzslTab } from './XzslTabItem';

/** The gifts that are on sale for the moment, each at one or more prices. It closes when the last has run out. */
export class XzslActView extends skinned(ActivityPage<XzslEvent>, 'XzslActNewSkin') {
  #giftId: number | undefined;
  #pid: string | undefined;
  /** The gift that was triggered last when it opened. */
  #newest: number | undefined;
  /** Whose reward is shown: a row that is filled anew scrolls back. */
  #shownPid: string | undefined;

  override open(activityId?: number): void {
    super.open(activityId);
    // It is opened again whenever the server names the gifts. Only a new one takes the place of the player's choice.
    const [newest] = getGiftList(this.event.own);
    if (newest !== this.#newest) this.#giftId = undefined;
    this.#newest = newest;
    this.every(1000, () => this.refresh());
  }

  override refresh(): void {
    const { own, actData } = this.event;
    const gifts = getGiftList(own);
    const giftId = gifts.find((id) => id === this.#giftId) ?? gifts[0];
    const options = giftId === undefined ? [] : XzslActConfig.getGiftInfo(giftId);
    const option =
      options.find(({ pid }) => pid === this.#pid) ??
      options.find(({ pid }) => this.#isOnSale(pid)) ??
      options[0];
    if (!option) {
      this.closeSelf();
      return;
    }
    // Another gift was triggered, or the chosen one has run out: who taps now hasn't seen the new price yet.
    if (this.#pid !== undefined && option.pid !== this.#pid) strayTaps.guard(this.buyBtn);
    // The choice is kept, so that a price never changes under the finger.
    this.#giftId = giftId;
    this.#pid = option.pid;
    this.dlg.title = actData?.name ?? '';
    this.tabList.items = gifts.map(
      (id): XzslTab => ({
        name: XzslActConfig.base.get(id)?.name ?? '',
        isSelect: id === giftId,
        choose: () => this.#choose(id),
      }),
    );
    this.moneyList.items = options.map(
      ({ pid }): XzslTab => ({
        name: priceLabel(pid, 11291),
        isSelect: pid === option.pid,
        choose: () => this.#choose(giftId, pid),
      }),
    );
    this.#showOption(option);
  }

  #choose(giftId: number | undefined, pid?: string): void {
    this.#giftId = giftId;
    this.#pid = pid;
    this.refresh();
  }

  #isOnSale(pid: string): boolean {
    const { actData, openState, own, state } = this.event;
    const isOpen = openState && actData?.actState !== 2;
    return isOpen && getCd(own, pid) > 0 && !isAmong(state.expired, pid);
  }

  #showOption({ pid, award, oldPrice }: XzslActData): void {
    const isOnSale = this.#isOnSale(pid);
    const buy = buyAction(pid, 11291);
    this.shuZhiBit.text = oldPrice;
    if (this.#shownPid !== pid) this.itemList.show(strToCommIconRenderData(award));
    this.#shownPid = pid;
    this.leftTimeLab.visible = isOnSale;
    this.leftTimeLab.textFlow = trRich(10502, formatByType(getCd(this.event.own, pid) * 1000, 7));
    this.buyBtn.show(isOnSale ? buy : { ...buy, isUsable: false });
  }
}
