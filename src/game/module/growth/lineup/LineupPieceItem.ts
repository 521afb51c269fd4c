import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Choice } from './LineupSystem';

const POWER = 1718;

/** A treasure, a skin of the child, a sword or a deity to choose, with its power. */
export class LineupPieceItem extends skinned(BaseCell<Choice>, 'LineupPieceItemSkin') {
  protected override dataChanged(): void {
    const { icon, name, power, pendant } = this.data;
    this.mainItem.data = { icon };
    this.nameLb.text = name;
    this.powerLb.textFlow = trRich(POWER, power);
    this.pendantImg.source = pendant;
  }
}
