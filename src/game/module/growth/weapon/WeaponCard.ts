import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { WeaponConfig, type WeaponRow } from './WeaponConfig';

/** A weapon as it is before it was raised: its picture in its light, and its base attributes. */
export class WeaponCard extends skinned(BasePart, 'WeaponCardSkin') {
  show(weapon: WeaponRow | undefined): void {
    this.beginScope();
    this.weaponImg.source = weapon?.resource ?? '';
    this.columns.show({ now: weapon && WeaponConfig.stageRow(weapon.id, 0)?.baseattr });
    if (weapon) this.clip(this.clipGp, `sb${weapon.item}`);
  }
}
