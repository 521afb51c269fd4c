import { AvatarConfig } from '@/common/config/AvatarConfig';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponVo } from './WeaponModel';

export interface WeaponAttrData {
  id: number;
  value: number;
  /** Its ceiling at the weapon's stage. */
  max: number;
  /** What stands behind the arrow. */
  addStr?: Words | undefined;
  isArrow?: boolean;
  /** It flashes once. */
  isEffect?: boolean | undefined;
}

/** A best attribute on its way to its ceiling. */
export class WeaponAttrItem extends skinned(BaseCell<WeaponAttrData>, 'WeaponAttrItemSkin') {
  protected override dataChanged(): void {
    const { id, value, max, addStr, isArrow = false, isEffect } = this.data;
    this.nameLb.text = AvatarConfig.getAttrNameById(id);
    this.bar.textFor = (shown) => String(shown);
    this.bar.maximum = max;
    this.bar.value = value;
    this.arrowImg.visible = isArrow;
    this.rightLb.textFlow = addStr;
    if (isEffect) this.clip(this.effectGp, 'fbjl_mc_jssg', { centred: true, playNum: 1 });
  }
}

/** The lines of a weapon's best attributes. */
export function bestAttributes({ allAttr, sLv }: WeaponVo): WeaponAttrData[] {
  const ceilings = WeaponConfig.ceilings(sLv);
  return Object.entries(allAttr).map(([id, value]) => ({
    id: Number(id),
    value,
    max: ceilings[Number(id)] ?? 0,
  }));
}
