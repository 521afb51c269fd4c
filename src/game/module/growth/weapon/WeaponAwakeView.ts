/*
 * Compares a weapon's present awakening level with the next and sends the request to reach it.
 * Both the cost in spare weapons and the attributes to come are read from the row of the next
 * level, and the same number is shown in the note and sent to the server.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { GrowthPage } from '@/common/growth/GrowthPage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponModel } from './WeaponModel';
import { measured } from './weaponLooks';

/** Awakens a weapon for a number of spare ones, which the server picks. */
export class WeaponAwakeView extends skinned(GrowthPage<WeaponModel>, 'UpgradePageSkin') {
  override refresh(): void {
    const { model, chosen } = this;
    const { alv } = model.weapon(chosen);
    // At level 2 this reads row 3. Above the last row attr is undefined and num is 0.
    const { attr, num = 0 } = WeaponConfig.awake.get(alv + 1) ?? {};
    const step = model.awakeStep(chosen);
    this.panel.show({
      step,
      titles: [alv ? `觉醒${alv}重` : '未觉醒', `觉醒${alv + 1}重`],
      now: WeaponConfig.awake.get(alv)?.attr,
      next: attr,
      zeros: 'fill',
      note: new Rich(`闲置神兵 ${measured(step.affordable, model.getHaveWeapon(), num)}`),
      button: {
        label: '觉醒',
        short: () => services.toast('闲置神兵不足'),
        run: () => celebrateStep(this, this.applyFunc(ProtoType.WEAPON_AWAKEUP_REQ, chosen, num)),
      },
      top: { text: '已完全觉醒' },
    });
  }
}
