import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { WineType } from '../ProductConst';
import { ProductScreen } from '../ProductScreen';

/** Picks the wine that the hall's brewer makes. */
export class WineSelectView extends skinned(ProductScreen, 'WineSelectViewSkin') {
  override refresh(): void {
    setList(this.list, Object.values(WineType));
  }
}
