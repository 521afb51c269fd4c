import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { Piece } from './TreasureMapItem1';

/** The treasure map as it looks when it is whole. */
export class TreasureMapOdView extends skinned(BaseView, 'TreasureMapOdViewSkin') {
  override open(pieces: readonly Piece[]): void {
    super.open(pieces);
    this.mainList.items = pieces;
  }
}
