import type { ExchangeData } from '@/common/cell/SectExchangeItem';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/** Base of the exchanges of herding and of the map adventure: rows, with tabs and a note or a tick box where needed. */
export class ExchangeListView extends skinned(BaseView, 'FishingExchangeViewSkin') {
  protected showRows(rows: readonly ExchangeData[]): void {
    // The popup may grow with more rows, but doesn't shrink under the finger.
    this.contGrp.minHeight = Math.max(this.contGrp.minHeight, this.contGrp.height);
    this.list.items = rows;
  }
}
