/*
 * Feeds experience items to a weapon and shows how far it is from the next level. Level,
 * experience and item counts are read from the model and the bag at each refresh. Both buttons
 * send the same request, which differs only in its last argument.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { GrowthPage } from '@/common/growth/GrowthPage';
import { step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponModel } from './WeaponModel';

const ONE_LEVEL = 1;
const ONE_KEY = 2;
const NO_EXPERIENCE = 14022;

/** Feeds a weapon experience items. Any experience is taken; the buttons glow when it makes a level. */
export class WeaponUpgradeView extends skinned(GrowthPage<WeaponModel>, 'UpgradePageSkin') {
  override refresh(): void {
    const { model, chosen } = this;
    const { lv, exp } = model.weapon(chosen);
    // Undefined at the top level, where the bar is left without text.
    const maximum = WeaponConfig.lv.get(lv + 1)?.exp;
    const next = model.levelStep(chosen);
    const feed = (type: number) => celebrateStep(this, this.applyFunc(ProtoType.WEAPON_LV_REQ, chosen, type));
    // Glow and permission differ: with 30 experience in the bag and 100 to go the buttons don't
    // glow, yet can be used. Only a bag without experience is refused.
    const feeding = {
      glows: next.ready,
      needs: step({ affordable: model.getHaveExp() > 0 }),
      short: says(NO_EXPERIENCE),
    };
    this.panel.show({
      step: next,
      level: lv,
      now: model.getLvAttr(lv),
      next: model.getLvAttr(lv, true),
      zeros: 'fill',
      bar: {
        value: exp,
        maximum: maximum ?? 0,
        text: maximum === undefined ? '' : trRich(10447, exp, maximum),
      },
      items: WeaponConfig.expItems.map(({ k, v }) => ({
        item: { i: k, c: ItemUtils.getItemCount(k) },
        caption: trRich(10449, v),
      })),
      button: { ...feeding, label: 754, run: () => feed(ONE_LEVEL) },
      twin: { ...feeding, label: 10832, run: () => feed(ONE_KEY) },
      top: { text: 14017, keepsCost: true },
    });
  }
}
