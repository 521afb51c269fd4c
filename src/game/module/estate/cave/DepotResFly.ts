import { type ItemPair, sumListItem } from '@/framework/helpers/rewards';
import { DepotResSortIds } from './CaveConst';
import { CaveResFly } from './CaveResFly';

/** The result of a cycle in the depot, where every resource has its place in a row. */
export class DepotResFly extends CaveResFly {
  override initData(changes: readonly ItemPair[]): void {
    this.resListGrp.layout = 'row gap=4';
    // Food is both grown and eaten.
    const sums = sumListItem(changes);
    super.initData(DepotResSortIds.map((id) => sums.find(({ k }) => k === id) ?? { k: id, v: 0 }));
  }
}
