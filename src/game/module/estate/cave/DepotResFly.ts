import type { ItemPair } from '@/framework/helpers/rewards';
import { DepotResSortIds } from './CaveConst';
import { CaveResFly } from './CaveResFly';

/** The result of a cycle in the depot, where every resource has its place in a row. */
export class DepotResFly extends CaveResFly {
  override initData(changes: readonly ItemPair[]): void {
    this.resListGrp.layout = 'row gap=4';
    super.initData(DepotResSortIds.map((id) => changes.find(({ k }) => Number(k) === id) ?? { k: id, v: 0 }));
  }
}
