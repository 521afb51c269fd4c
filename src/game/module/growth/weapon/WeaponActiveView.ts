/*
 * Shows a weapon's card with the price of activating it and sends the request. The card is redrawn
 * when the chosen weapon changes, the cost and the button on refresh.
 */
import { GrowthPage } from '@/common/growth/GrowthPage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponModel } from './WeaponModel';
import { namedCost } from './weaponLooks';

/** Activates a weapon for one of its items. */
export class WeaponActiveView extends skinned(GrowthPage<WeaponModel>, 'WeaponActiveViewSkin') {
  override refresh(): void {
    const step = this.model.activeStep(this.chosen);
    this.costRow.show(step.cost, namedCost);
    this.activeBtn.show(step, {
      label: 10445,
      isGray: !step.ready,
      glows: step.ready,
      run: () => this.#activate(),
    });
  }

  protected override thingChanged(): void {
    this.card.show(WeaponConfig.base.get(this.chosen));
  }

  #activate(): void {
    void this.applyFunc(ProtoType.WEAPON_ACT_REQ, this.chosen);
    // Closes at once, without waiting for the reply; its outcome is not handled here.
    this.closeSelf();
  }
}
