/*
 * Spreads a list of materials over three fixed cells and hides what is left over; a fourth
 * material is ignored.
 */
import { setShown } from '@/common/display/setShown';
import type { Price } from '@/common/growth/step';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** The first three materials of a recipe, with plus signs between them. */
export class MaterialRow extends skinned(BasePart, 'MaterialRowSkin') {
  show(materials: readonly Price[]): void {
    [this.m1, this.m2, this.m3].forEach((cell, index) => {
      const material = materials[index];
      setShown(cell, material !== undefined);
      if (material) cell.data = material;
    });
    // Two materials show the first plus sign only; one or none shows neither.
    setShown(this.add1, materials.length > 1);
    setShown(this.add2, materials.length > 2);
  }
}
