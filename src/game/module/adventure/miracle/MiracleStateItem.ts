import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { MiracleFigure } from './MiracleConst';

export interface UnitRow {
  /** A picture, the look of a player, or nothing for the own role. */
  head: string | MiracleFigure | undefined;
  name: string;
  allHp: number;
  nowHp: number;
}

/** A fighter with his health. */
export class MiracleStateItem extends skinned(BaseCell<UnitRow>, 'MiracleStateItemSkin') {
  protected override dataChanged(): void {
    const { head, name, allHp, nowHp } = this.data;
    this.headImg.visible = typeof head === 'string';
    this.headIcon.visible = typeof head !== 'string';
    if (typeof head === 'string') this.headImg.source = head;
    else this.headIcon.update(head && { fvo: head });
    this.nameLb.text = name;
    this.hpBar.maximum = allHp;
    this.hpBar.value = nowHp;
  }
}
