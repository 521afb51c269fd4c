/*
 * Lets the player pick the material for one slot. The pick lives in this view while it is open,
 * and a tap on the ok button hands it to selectExchange; leaving by another way keeps the earlier
 * choice.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { AnniversaryConfig } from './AnniversaryConfig';
import type { AnniversaryEvent } from './AnniversaryEvent';
import { selectExchange } from './exchangeRules';

const TITLE = 13414;
const CELL = 100;
const GAP = 10;
const MOST_SEEN = 5;

/** The choice of the material for one slot of an exchange. */
export class AnniversaryExchangeSelectView extends skinned(
  ActivityPage<AnniversaryEvent>,
  'AnniversaryExchangeSelectViewSkin',
) {
  #chosen: number | undefined;

  override open(exchangeId: number, slot: number, chosen?: number): void {
    super.open();
    // The slot's present material starts out selected, so confirming at once changes nothing.
    this.#chosen = chosen;
    this.dlg.title = tr(TITLE);
    // Three materials give 3 * 110 + 10 = 340; from five on the width stays at 560.
    this.itemScr.width = Math.min(MOST_SEEN, AnniversaryConfig.materials.length) * (CELL + GAP) + GAP;
    this.tap(this.okBtn, () => {
      selectExchange(this.event, exchangeId, slot, this.#chosen);
      // This view sends no request, so it raises the notice of an exchange answer itself to let
      // listeners redraw with the new choice.
      this.event.notify(ProtoType.ANNIVERSARY_EXCHANGE_RES);
      this.closeSelf();
    });
  }

  override refresh(): void {
    this.itemList.items = AnniversaryConfig.materials.map(
      (itemId): CommIconData => ({
        item: { i: itemId, c: ItemUtils.getItemCount(itemId) },
        showNum: true,
        isSel: itemId === this.#chosen,
        selectScale: 1.1,
        callBack: () => this.#toggle(itemId),
      }),
    );
  }

  #toggle(itemId: number): void {
    // A second tap on the selected material clears it; confirming then empties the slot.
    this.#chosen = itemId === this.#chosen ? undefined : itemId;
    this.refresh();
  }
}
