/*
 * Shows up to three extension offers as cards and buys the selected one. `#selIndex` ties the
 * parts together: a tap on a card sets it and refreshes, the refresh moves the frame there, and
 * both the refusal and the request look up the offer by it. Opening returns the choice to the
 * first card, and a model update without a mine closes the popup.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SHORT_OF } from './NewCityWarConst';
import type { NewCityWarModel } from './NewCityWarModel';
import { NewcitywarConfig } from './NewcitywarConfig';

const HOURS = 13946;
const LEFT = 13947;
const NONE_LEFT = 13948;

/** Extends the player's occupation by one of three offers. */
export class NewCityWarAddTimeView extends skinned(BaseView<NewCityWarModel>, 'NewCityWarAddTimeViewSkin') {
  /**
   * A card's position here is also the index of its offer in `NewcitywarConfig.extensions`, so the
   * two orders must agree.
   */
  readonly #cards = [
    { card: this.img0, hoursLb: this.lb0, icon: this.iconImg0, priceLb: this.lb1 },
    { card: this.img1, hoursLb: this.lb2, icon: this.iconImg1, priceLb: this.lb3 },
    { card: this.img2, hoursLb: this.lb4, icon: this.iconImg2, priceLb: this.lb5 },
  ];
  #selIndex = 0;

  override open(): void {
    super.open();
    this.#selIndex = 0;
    void goWithScreen(this);
  }

  override updateByModel(): void {
    if (this.model.mid) this.refreshSoon();
    else this.closeSelf();
  }

  override refresh(): void {
    for (const [index, { card, hoursLb, icon, priceLb }] of this.#cards.entries()) {
      const offer = NewcitywarConfig.extensions[index];
      // With fewer offers than cards, the spare cards are left untouched.
      if (!offer) continue;
      // The offer's time is in seconds and the text takes hours: 7200 is shown as 2.
      hoursLb.textFlow = trRich(HOURS, offer.time / 3600);
      icon.source = ItemConfig.getItemIcon(offer.price.k);
      priceLb.text = offer.price.v;
      // Just the selected card goes on to place the frame, slightly up and to the left of its
      // corner.
      if (index !== this.#selIndex) continue;
      this.bb_img_dg.position.set(card.x - 1, card.y - 3);
    }
    // Evaluated against the current selection and model. The count of extensions comes first, so a
    // player who has none left is told that rather than what he lacks for the price.
    this.btn.setRefusal(() => {
      if (this.model.extensionsLeft <= 0) return NONE_LEFT;
      return shortOf(NewcitywarConfig.extensions[this.#selIndex]?.price, SHORT_OF);
    });
    this.tipsLb.textFlow = trRich(LEFT, this.model.extensionsLeft);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const [index, { card }] of this.#cards.entries()) {
      this.tap(card, () => {
        this.#selIndex = index;
        this.refresh();
      });
    }
    this.tap(this.btn, () => {
      const offer = NewcitywarConfig.extensions[this.#selIndex];
      if (offer) void this.#extend(offer.time);
    });
  }

  /** The popup stays open: who taps on doesn't mean to pay for another extension. */
  async #extend(time: number): Promise<void> {
    // The offer's time in seconds goes out as the request's argument. The guard is applied only
    // after a truthy answer, so a failed request leaves the button as it was.
    if (await this.answerTo(this.applyFunc(ProtoType.MINE_ADD_TIME_REQ, time))) strayTaps.guard(this.btn);
  }
}
