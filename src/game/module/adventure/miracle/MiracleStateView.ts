import { AvatarUtil } from '@/common/AvatarUtil';
import { setShown } from '@/common/display/setShown';
import { setScrollerBest } from '@/common/list/setScrollerBest';
import { skinned } from '@/engine/ui/Component';
import { accMul } from '@/framework/helpers/decimals';
import { BaseView } from '@/framework/view/BaseView';
import type { BuffCell } from './MiracleBuffItem';
import { MiracleConfig } from './MiracleConfig';
import type { MiracleModel } from './MiracleModel';

/** The player's team with its wounds, and the buffs that it has gathered. */
export class MiracleStateView extends skinned(BaseView<MiracleModel>, 'MiracleStateViewSkin') {
  override refresh(): void {
    const units = this.model.getUnitRows(this.model.data.army, { id: AvatarUtil.getAid(), fvo: undefined });
    this.unitList.items = units;
    setScrollerBest(this.unitScr, units, 3, 183, 15);
    const buffs = [...this.model.getBuffMap()].map(([id, num]): BuffCell => {
      const { icon = '', text = '' } = MiracleConfig.buff.get(id) ?? {};
      return { icon, num, name: multiply(text, num) };
    });
    this.buffList.items = buffs;
    setScrollerBest(this.buffScr, buffs, 3, 150, 0);
    setShown(this.buffScr, buffs.length > 0);
  }
}

/** Multiplies the numbers of a text, but not those of its markup, such as colours. */
export function multiply(text: string, times: number): string {
  return text.replace(/<[^>]*>|\d*\.?\d+/g, (part) =>
    part.startsWith('<') ? part : String(accMul(Number(part), times)),
  );
}
