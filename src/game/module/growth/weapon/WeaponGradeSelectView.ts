/*
 * Lets the player tick spare weapons up to the number that the opening page needs. The ticks
 * belong to that page and are changed in place, so closing the popup has nothing to hand back. The
 * needed number is a function, asked again at each refresh and tap.
 */
import { UnitTicks } from '@/common/picker/UnitTicks';
import { skinned } from '@/engine/ui/Component';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { WeaponModel } from './WeaponModel';
import { chosenText } from './weaponLooks';

const FILL = 10470;
const DONE = 14030;
const TOO_FEW = 14023;
const TOO_MANY = 14024;
const NOT_ACTIVE = 14033;

/** Ticks the spare weapons that refining uses up. */
export class WeaponGradeSelectView extends skinned(BaseView<WeaponModel>, 'WeaponGradeSelectViewSkin') {
  #ticks = new UnitTicks(() => this.model.spares);
  #needed = () => 1;

  /** Works on the ticks of the page that opens it, whose weapon may reach its next grade meanwhile. */
  override open(ticks = this.#ticks, needed = this.#needed): void {
    super.open(ticks, needed);
    this.#ticks = ticks;
    this.#needed = needed;
  }

  override refresh(): void {
    const { count } = this.#ticks;
    const need = this.#needed();
    this.countLb.textFlow = chosenText(count, need);
    this.selectBtn.label = tr(count < need ? FILL : DONE);
    this.picker.show({
      ticks: this.#ticks,
      most: need,
      tooMany: TOO_MANY,
      // Gives the text id of the refusal, or false for a spare that may be ticked.
      refusal: (item) => !this.model.isConsumable(item) && NOT_ACTIVE,
      onChange: () => this.refresh(),
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.selectBtn, () => {
      // With 1 of 2 ticked the button fills up the rest, and only a fill that fails brings the
      // toast; with 2 it closes the popup.
      if (this.#ticks.count >= this.#needed()) this.closeSelf();
      else if (!this.picker.fill()) toast(TOO_FEW);
    });
  }
}
