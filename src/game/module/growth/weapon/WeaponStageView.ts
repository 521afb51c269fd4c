/*
 * Shows what the next stage gives a weapon and sends the request for it. The panel sets the base
 * attributes of this stage against those of the next, while the list of best attributes foretells
 * how far each will rise.
 */
import { GrowthPage } from '@/common/growth/GrowthPage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accAdd, accDiv, accSub } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { bestAttributes, type WeaponAttrData } from './WeaponAttrItem';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponModel } from './WeaponModel';
import { HELD_AND_NEEDED, NAMES_ITEM } from './weaponLooks';

/** Raises a weapon's stage, and with it the ceilings of its best attributes. */
export class WeaponStageView extends skinned(GrowthPage<WeaponModel>, 'WeaponStageViewSkin') {
  override refresh(): void {
    const { model, chosen } = this;
    const weapon = model.weapon(chosen);
    this.bestList.items = bestAttributes(weapon).map((line) => atStage(line, weapon.sLv + 1));
    const next = model.stageStep(chosen);
    this.panel.show({
      step: next,
      now: model.getBaseAttr(chosen),
      next: model.getBaseAttr(chosen, true),
      zeros: 'fill',
      costText: HELD_AND_NEEDED,
      note: 10455,
      onNote: () => App.ViewManager.open(ViewConst.WeaponBagView),
      button: {
        label: 10454,
        glows: next.ready,
        short: NAMES_ITEM,
        run: () => this.applyFunc(ProtoType.WEAPON_STR_REQ, chosen),
      },
      top: { text: 14018 },
    });
  }
}

/** A best attribute with what it will be at the next stage. */
function atStage(line: WeaponAttrData, stage: number): WeaponAttrData {
  const ceiling = WeaponConfig.ceilings(stage)[line.id];
  // A missing ceiling, or one of 0, leaves the line as it was.
  if (!ceiling) return line;
  // The attribute gains a share of the ceiling's growth, rounded down. From 100 to 150 with a
  // `legendParam` of 4 that is 12, so a value of 80 is shown as 92. The 1 keeps a missing or zero
  // parameter from being the divisor.
  const rise = Math.floor(accDiv(accSub(ceiling, line.max), WeaponConfig.getInitNumber('legendParam') || 1));
  return { ...line, isArrow: true, addStr: String(accAdd(line.value, rise)) };
}
