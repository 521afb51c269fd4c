/*
 * Shows one fetter's present and next level with the weapons that belong to it, and sends the
 * request that raises it. The fetter is looked up by the group id in `chosen` at every refresh, as
 * the model works its fetters out anew each time. Member list and attribute panel are both drawn
 * from that one record.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import type { FetterRow } from '@/common/growth/Fetter';
import { GrowthPage } from '@/common/growth/GrowthPage';
import type { SlotData } from '@/common/growth/SlotIcon';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponModel } from './WeaponModel';
import { measured, weaponSlot } from './weaponLooks';

const GRADES_TOO_LOW = 14027;

/** Raises a fetter once all its members have the grade that the next level asks for. */
export class WeaponFetterRaiseView extends skinned(GrowthPage<WeaponModel>, 'FetterRaiseSkin') {
  override refresh(): void {
    const fetter = this.model.fetters.find(({ gid }) => gid === this.chosen);
    if (!fetter) return;
    const { row, next } = fetter;
    this.commDlg.textId = 14014;
    this.memberList.show(fetter.nextMembers.map((id) => this.#member(id, next)));
    this.panel.show({
      step: fetter.step(GRADES_TOO_LOW),
      titles: [trRich(14016, row.name, row.suitlv), trRich(14016, next?.name, next?.suitlv)],
      now: row.attribute,
      next: next?.attribute,
      button: {
        label: 10450,
        glows: fetter.canRaise,
        run: () => celebrateStep(this, this.applyFunc(ProtoType.WEAPON_FET_LV_REQ, this.chosen)),
      },
      top: { text: 14017 },
    });
  }

  /**
   * Sets the weapon's grade against the one the next level asks for, so a weapon of grade 1 falls
   * short where `suitstar` is 2. At the top level there is no next row, and the grade stands
   * alone.
   */
  #member(id: number, next: FetterRow | undefined): SlotData {
    const { rLv } = this.model.weapon(id);
    const grade = WeaponConfig.getGradeName(rLv);
    const note = next
      ? measured(rLv >= toNumber(next.suitstar), grade, WeaponConfig.getGradeName(next.suitstar))
      : grade;
    return { ...weaponSlot(id), name: WeaponConfig.base.get(id)?.name, note };
  }
}
