/*
 * Draws one tier of the gift from the TtzlTier row it holds and lets the player take it. New data
 * redraws picture, text, reward and button together, and a tap on the button runs the claim that
 * came with the row, so the cell itself knows nothing of the request.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { buttonEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToItemData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const BAG_FULL = 3145;
const FIRST = { picture: 'ttzl_img_dk1_png', description: 11566, notYet: 11568 };
const SECOND = { picture: 'ttzl_img_dk2_png', description: 11567, notYet: 11569 };

export interface TtzlTier {
  type: number;
  reward: ItemPair | undefined;
  canGet: boolean;
  hasGet: boolean;
  claim(): void;
}

/** A tier of the gift with its button. */
export class TtzlActItem extends skinned(BaseCell<TtzlTier>, 'TtzlActItemSkin') {
  constructor() {
    super();
    this.tap(this.getBtn, () => this.#claim());
  }

  protected override dataChanged(): void {
    const { reward, canGet, hasGet } = this.data;
    this.bgImg.source = this.#look.picture;
    this.descLb.textFlow = trRich(this.#look.description);
    this.rewardItem.data = strToItemData(reward);
    this.descLb.visible = this.getBtn.visible = !hasGet;
    this.gotImg.visible = hasGet;
    // The function looks at this.data when it is called, so it judges the row held then; undefined
    // means no refusal, and for type 1 the reason would be text 11568.
    this.getBtn.setRefusal(() => (this.data.canGet ? undefined : this.#look.notYet));
    MCUtils.getInstance().setBtnEffect(this.getBtn, buttonEff, canGet && !hasGet);
  }

  get #look() {
    return this.data.type === 1 ? FIRST : SECOND;
  }

  /**
   * Without a free place in the bag a toast is shown and nothing is sent.
   */
  #claim(): void {
    if (ItemUtils.getHasOneSpace()) this.data.claim();
    else toast(BAG_FULL);
  }
}
