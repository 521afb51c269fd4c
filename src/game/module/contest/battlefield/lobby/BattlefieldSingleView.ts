/*
 * Lists the places of one game in rising order. The ranks are compared as numbers, so 10 follows 9
 * rather than 1.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { BattlefieldConfig } from '../BattlefieldConfig';

/** What the places of one game bring. */
export class BattlefieldSingleView extends skinned(BaseView, 'BattlefieldSingleViewSkin') {
  override open(): void {
    super.open();
    this.list.items = [...BattlefieldConfig.rank.rows].sort(
      (one, other) => Number(one.rank) - Number(other.rank),
    );
  }
}
