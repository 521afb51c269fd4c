/*
 * Draws one treasure from the FabaoVo in its data. The power comes separately as xianLi, so
 * whoever fills the list has to supply both.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { FabaoVo } from '@/game/module/growth/fabao/FabaoVo';

const POWER = 1670;

/** A magic treasure with its level and power. */
export class RankFaBaoPartView extends skinned(
  BaseCell<{ vo: FabaoVo; xianLi: number }>,
  'RankFaBaoPartSkin',
) {
  protected override dataChanged(): void {
    const { vo, xianLi } = this.data;
    this.figure.show(vo);
    this.nameLb.text = `${vo.getFaBaoName()}Lv${vo.lv}`;
    this.valueLb.textFlow = trRich(POWER, xianLi);
  }
}
