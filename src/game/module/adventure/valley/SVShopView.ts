/*
 * Lists the shop's offers with the time left, and tells the server when new ones have been seen. A
 * refresh rebuilds the offers from the model's limits and the shop table and notes whether one of
 * them is new. On close that note decides whether the request to clear the new marks goes out, and
 * is then reset.
 */
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { toItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { byItself } from '@/framework/module/byItself';
import { BaseView } from '@/framework/view/BaseView';
import type { ValleyOffer } from './SVShopItem';
import { SwordValleyConfig } from './SwordValleyConfig';
import type { SwordValleyModel } from './SwordValleyModel';

const TIME_LEFT = 12512;
const HELP = 12530;

/** What the valley's merchant offers for as long as he stays. */
export class SVShopView extends skinned(BaseView<SwordValleyModel>, 'SVShopSkin') {
  #hasShownNew = false;

  override refresh(): void {
    const offers = this.#offers();
    this.countdown(this.timeLb, this.model.cd, { format: 1, textId: TIME_LEFT });
    // Stays set once it is, so a later refresh without new offers doesn't lose it before the
    // close.
    this.#hasShownNew ||= offers.some(({ shownew }) => shownew);
    setList(this.list, offers);
  }

  override close(): void {
    super.close();
    if (this.#hasShownNew) void byItself(() => this.applyFunc(ProtoType.SWORDVALLEY_REMOVE_NEW_REQ));
    this.#hasShownNew = false;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
  }

  /** The new ones first; among equally new ones, what is sold out last. */
  #offers(): ValleyOffer[] {
    const { model } = this;
    const offers = Object.keys(model.s).flatMap((key): ValleyOffer[] => {
      const row = SwordValleyConfig.shop.get(key);
      if (!row) return [];
      const id = Number(row.id);
      // The model keeps `sn` as numbers, so the id has to be a number for includes to find it.
      const state = { ...model.getShopStock(id), shownew: model.sn.includes(id) };
      return [
        { id, ...state, discount: row.discount, itemVo: toItemVo(row.item), priceVo: toItemVo(row.price) },
      ];
    });
    // New offers rank 0 or 1 and the others 2 or 3, the higher of each pair being sold out. A new
    // offer that is sold out (1) thus still stands before an older one in stock (2).
    const order = ({ shownew, isSoldOut }: ValleyOffer) => (shownew ? 0 : 2) + Number(isSoldOut);
    return offers.sort((one, other) => order(one) - order(other));
  }
}
