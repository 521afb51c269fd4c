/*
 * Lets the player tick spare weapons and resolve them, with a running sum of the material gained.
 * The ticks are the shared state: the picker changes them, refresh derives the sum and the button
 * from their count, and the request sends them as text.
 */
import { setShown } from '@/common/display/setShown';
import { UnitTicks } from '@/common/picker/UnitTicks';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponModel } from './WeaponModel';

const NOT_ACTIVE = 14032;

/** The spare weapons, to be resolved into material. */
export class WeaponBagView extends skinned(BaseView<WeaponModel>, 'WeaponBagViewSkin') {
  readonly #ticks = new UnitTicks(() => this.model.spares);

  override open(): void {
    super.open();
    this.#ticks.clear();
  }

  override updateByModel(model: BaseModel, change?: unknown): void {
    // Cleared before the base class handles the change, so that a redraw counts no weapons that
    // are already resolved.
    if (change === ProtoType.WEAPON_RESOLVE_RES) this.#ticks.clear();
    super.updateByModel(model);
  }

  override refresh(): void {
    const { k, v } = toPair(WeaponConfig.getInitValue('resolveItem'));
    const { count } = this.#ticks;
    this.heldText.initCount(k, String);
    // At 5 for each weapon, 3 ticks show 15.
    this.gainText.initItem(k, String(v * count));
    setShown(this.gainGp, count > 0);
    this.resolveBtn.setUsable(count > 0);
    this.picker.show({
      ticks: this.#ticks,
      filler: 'com_img_wpk3_png',
      // Gives false for a weapon that may be ticked, or else the id of the message to show.
      refusal: (item) => !this.model.isConsumable(item) && NOT_ACTIVE,
      onChange: () => this.refresh(),
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.resolveBtn, () => this.applyFunc(ProtoType.WEAPON_RESOLVE_REQ, this.#ticks.text));
  }
}
