/*
 * Runs the bakery: a tap on a cell chooses a material, and the make button sends the chosen one in
 * a request. `#chosen` ties the parts together: `open` sets it, a cell tap replaces it, and
 * `refresh` reads it for the selection frame and the button's light. Cells and materials are
 * paired by position throughout.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { leaveFor } from '@/game/module/festival/shared/jubilee/jubilee';
import { TwoYearCakeItem } from './TwoYearCakeItem';
import { TwoYearConfig } from './TwoYearConfig';
import type { TwoYearEvent } from './TwoYearEvent';
import { isCakeMakeRed } from './twoYearGoals';

registerComponents('twoyear', { TwoYearCakeItem });

/** The bakery, which makes cakes of four materials. */
export class TwoYearCakeView extends skinned(ActivityPage<TwoYearEvent>, 'TwoYearCakeViewSkin') {
  readonly cells = [this.material1, this.material2, this.material3, this.material4];
  /** The item that the button adds. It stays when the last of it is gone, so that who taps on adds nothing else. */
  #chosen = 0;

  override open(): void {
    super.open();
    const materials = TwoYearConfig.cakeList.map(({ k }) => k);
    // Takes the first material that the player holds: with 0, 3, 5 and 1 in the bag it is the
    // second. With none held it falls back to the first of the list, and to 0 if the list is
    // empty.
    this.#chosen = materials.find((id) => ItemUtils.getItemCount(id) > 0) ?? materials[0] ?? 0;
  }

  override refresh(): void {
    const { event } = this;
    const effects = MCUtils.getInstance();
    this.frame.show(event);
    for (const [place, material] of TwoYearConfig.cakeList.entries()) {
      this.cells[place]?.show(material, material.k === this.#chosen);
    }
    this.countLb.text = event.state.mak;
    this.cakeIT.initItem(TwoYearConfig.cakeId, String(ItemUtils.getItemCount(TwoYearConfig.cakeId)));
    // The light follows the chosen material alone, so it goes out when that one is used up, even
    // if others are still held.
    effects.setLight(this.makeBtn, !event.isEnd() && ItemUtils.getItemCount(this.#chosen) > 0);
    effects.setBtnEffect(this.rewardBtn, jyan_mc_tx, isCakeMakeRed(event), { scale: 0.7, y: 42 });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.makeBtn, () => {
      // The end is asked first, so `canPay` is not reached once the event is over. Each tap pays
      // for a single piece.
      if (!this.event.isEnd(true) && canPay({ k: this.#chosen, v: 1 }, helps())) void this.#add();
    });
    this.tap(this.materialBtn, () =>
      leaveFor(TwoYearConfig.materialJump, ['TwoYearMainView', 'TwoYearCakeView']),
    );
    for (const [place, cell] of this.cells.entries()) {
      this.tap(cell, () => {
        this.#chosen = TwoYearConfig.cakeList[place]?.k ?? 0;
        // Choosing changes nothing in the event, so the cells and the light have to be brought up
        // to date by hand.
        this.refresh();
      });
    }
  }

  async #add(): Promise<void> {
    const answer = await this.applyFunc(ProtoType.TWOYEAR_MAKECAKE_REQ, this.#chosen);
    // The cake swells and settles only on an answer that is ok; a missing or refused one leaves it
    // still.
    if (answer?.ok) this.tween(this.cakeImg).to({ scale: 1.08 }, 120).to({ scale: 1 }, 180);
  }
}
