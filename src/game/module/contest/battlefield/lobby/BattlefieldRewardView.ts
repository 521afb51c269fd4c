/*
 * Lists the reward ranges by their first place. A copy is sorted, so the configuration keeps its
 * own order.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { BattlefieldConfig, type RangeRow } from '../BattlefieldConfig';

/**
 * parseInt stops at the comma: 4,10 gives 4, where Number would give NaN.
 */
const firstPlace = ({ rank }: RangeRow) => Number.parseInt(rank, 10);

/** What the places of the period bring. */
export class BattlefieldRewardView extends skinned(BaseView, 'BattlefieldRewardViewSkin') {
  override open(): void {
    super.open();
    this.list.items = [...BattlefieldConfig.totalrank.rows].sort(
      (one, other) => firstPlace(one) - firstPlace(other),
    );
  }
}
