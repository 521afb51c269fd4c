import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { BattlefieldConfig } from '../BattlefieldConfig';

/** What the places of one game bring. */
export class BattlefieldSingleView extends skinned(BaseView, 'BattlefieldSingleViewSkin') {
  override open(): void {
    super.open();
    addArrows(this, this.scroller, this.list);
    this.list.items = [...BattlefieldConfig.rank.rows].sort(
      (one, other) => Number(one.rank) - Number(other.rank),
    );
  }
}
