/*
 * Shows what a box may contain, lets the player pick one thing and a number of boxes, and sends
 * both to the server. Opening stores the boxes and picks the first thing. A tap on another thing
 * rebuilds the list with the new selection, and the OK button reads the stored choice and the
 * stepper.
 */
import { findThing, type HeldThing } from '@/common/bag/HeldThing';
import { sendInTurn } from '@/common/bag/sendInTurn';
import { ItemConfig } from '@/common/config/ItemConfig';
import { qualityName } from '@/common/item/qualityName';
import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { type ItemVo, strArraytoItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { ItemChoice } from './ChooseItemRenderer';

const DESCRIPTION = 3002;

/** Opens boxes whose content the player chooses. The server gets the number of the choice, counted from 1. */
export class ChooseItemView extends skinned(BaseView, 'ChooseItemViewSkin') {
  #boxes!: HeldThing;
  #choice = 0;

  override open(box: ItemVo, place: number): void {
    super.open(box, place);
    // Must be set before the first choice is made, because the content is read from this box's
    // config row.
    this.#boxes = { item: box, place, isWarehouse: false };
    this.commDlg.title = ItemConfig.getItemName(box.i);
    this.stepper.value = 1;
    this.#choose(0);
  }

  /** Follows the boxes when the bag changes, and goes when the last is gone. */
  override refresh(): void {
    // A thing that is not found and a count of 0 both end in closing the view.
    const held = findThing(this.#boxes)?.count;
    if (held) this.stepper.most = held;
    else this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    typeOnPad(this, this.stepper);
    this.tap(this.okBtn, () => this.#openBox());
  }

  #choose(choice: number): void {
    this.#choice = choice;
    const content = strArraytoItemVo(ItemConfig.getItemData(this.#boxes.item.i)?.param);
    // The index in the config's order is what the server is told, so sorting or filtering this
    // list would change which thing is asked for.
    this.list.items = content.map(
      (itemVo, index): ItemChoice => ({
        itemVo,
        isSelect: index === choice,
        callBack: () => this.#choose(index),
      }),
    );
    // If the content is empty, id 0 is looked up instead, and the defaults stand in for a missing
    // row.
    const { name = '', desc = '', quality } = ItemConfig.getItemData(content[choice]?.i ?? 0) ?? {};
    this.nameLb.textFlow = qualityName(quality, name);
    this.descLb.textFlow = trRich(DESCRIPTION, new Rich(desc));
  }

  #openBox(): void {
    const { i } = this.#boxes.item;
    // The stepper is read before the view closes. The choice goes from index to number: the third
    // thing has index 2 and is sent as 3.
    const { value } = this.stepper;
    const choice = this.#choice + 1;
    this.closeSelf();
    sendInTurn(this.#boxes, (place) =>
      this.applyFunc(ProtoType.ITEM_BACKPACK_SELBAG_REQ, i, value, place + 1, choice),
    );
  }
}
