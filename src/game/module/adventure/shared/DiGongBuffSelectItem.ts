import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

/** A buff as the tables of the mazes describe it. Name and `test`, its description, are rich. */
export interface BuffRow {
  id: Numeric;
  icon: string;
  name: string;
  test: string;
}

export interface BuffEntry {
  vo: BuffRow | undefined;
  /** The copies that the player holds. */
  num?: number;
  showNum?: boolean;
  showName?: boolean;
  showSelect?: boolean;
}

/** A buff that is offered or held. */
export class DiGongBuffSelectItem extends skinned(BaseCell<BuffEntry>, 'DiGongBuffSelectItemSkin') {
  protected override dataChanged(): void {
    const { vo, num, showNum = false, showName = false, showSelect = false } = this.data;
    this.iconImg.source = vo?.icon ?? '';
    this.nameLb.textFlow = new Rich(vo?.name ?? '');
    this.nameLb.visible = showName;
    this.numLb.text = num ? `x${num}` : '';
    this.numLb.visible = showNum;
    this.selectImg.visible = showSelect;
  }
}
