import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';

/** The result of a cycle, a line for each change, which rises and fades. */
export class CaveResFly extends skinned(BasePart, 'CaveResFlySkin') {
  initData(changes: readonly ItemPair[]): void {
    this.beginScope();
    setList(this.resListGrp, changes);
    Object.assign(this.resListGrp, { alpha: 1, y: 0 });
    this.tween(this.resListGrp).to({ y: -100 }, 500).wait(1500).to({ alpha: 0 }, 400);
  }
}
