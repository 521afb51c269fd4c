/*
 * Draws one boss of the chain with marks for claimable, selected, locked and killed. The flags
 * come ready in `DemonData`, and a tap goes back through `select` to whoever built the data.
 */
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Demon } from './demonChain';

export interface DemonData extends Demon {
  isSelect: boolean;
  isCanGet: boolean;
  select(): void;
}

/** A boss in the chain. */
export class LegionDemonsIcon extends skinned(BaseCell<DemonData>, 'LegionDemonsIconSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => this.data.select());
  }

  protected override dataChanged(): void {
    const { row, blood, isLock, isSelect, isCanGet } = this.data;
    this.iconImg.source = row.icon ?? '';
    this.claimImg.visible = isCanGet;
    this.selectImg.visible = isSelect;
    this.lockGp.visible = isLock;
    // A waiting reward outranks the killed mark, so a dead boss stays in colour until it is
    // claimed.
    this.killedImg.visible = !isCanGet && !blood;
    setGray(this, this.killedImg.visible);
  }
}
