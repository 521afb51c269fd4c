/*
 * Supplies the hall with two pages, the exchange of materials and the brewing, each tied to its
 * view id. The title and the release key are handed over once the children exist.
 */
import type { PageRow } from '@/common/growth/TabHost';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ProductHall } from '../ProductHall';
import { WineMaterialView } from './exchanges';
import { WineProductView } from './WineProductView';

/** The winery as a hall: the exchange and the brewing. */
export class WineView extends ProductHall {
  protected override pages(): PageRow[] {
    return [
      { id: ViewConst.WineMaterial, view: WineMaterialView, caption: 23 },
      { id: ViewConst.WineProduct, view: WineProductView, caption: 24 },
    ];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setUp(22, 'release_wine');
  }
}
