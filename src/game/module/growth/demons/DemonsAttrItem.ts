/*
 * Draws one attribute as its name, its value against the cap and a bar, and pops up a gain when
 * its owner asks for one.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { gainPop } from '@/common/growth/effects';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

interface Tempered {
  id: number;
  value: number;
  cap: number;
}

/** An attribute on its way to the cap of the tempering level. */
export class DemonsAttrItem extends skinned(BaseCell<Tempered>, 'DemonsAttrItemSkin') {
  showGain(gain: number | undefined): void {
    if (gain) gainPop(this.scope, this.gainLb, `+${gain}`);
  }

  protected override isSameRecord(shown: Tempered, next: Tempered): boolean {
    // Identity rests on the id alone; value and cap may differ between the two records.
    return shown.id === next.id;
  }

  protected override dataChanged(): void {
    const { id, value, cap } = this.data;
    this.nameLb.text = AvatarConfig.getAttrNameById(id);
    this.valueLb.text = `${value}/${cap}`;
    // A cap of 0 becomes a maximum of 1, so the bar never gets an empty range.
    this.bar.maximum = cap || 1;
    this.bar.value = value;
  }
}
