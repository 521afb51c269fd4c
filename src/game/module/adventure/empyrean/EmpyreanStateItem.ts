/*
 * Fills three labels from a row of buff ids, looking each one up and turning its parameter into an
 * attribute's name and value.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { EmpyreanConfig } from './EmpyreanConfig';

/** Up to three buffs, each with the attribute that it raises. */
export class EmpyreanStateItem extends skinned(BaseCell<readonly number[]>, 'EmpyreanStateItemSkin') {
  protected override dataChanged(): void {
    for (const [place, label] of [this.lb0, this.lb1, this.lb2].entries()) {
      const buff = EmpyreanConfig.buff.get(this.data[place]);
      setShown(label, buff !== undefined);
      // The label is hidden by now; leaving here keeps the lines below from reading the parameter
      // of a missing buff.
      if (!buff) continue;
      const { k, v } = toPair(String(buff.param));
      label.text = `${AvatarConfig.getAttrNameById(k)}+${AvatarConfig.getValueStr(k, v)}`;
    }
  }
}
