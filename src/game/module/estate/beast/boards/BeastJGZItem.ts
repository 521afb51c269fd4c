/*
 * Fills a cell with the board's name and a row of the beasts configured for its places, not those
 * the player owns. Its button carries the board's id along, which the view of a single board takes
 * on opening.
 */
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import { BeastConfig } from '../BeastConfig';
import { BeastVo } from '../BeastVo';
import type { BeastCell } from '../parts/BeastIcon';

/** A tactics board, by its id, with the beasts that stand on it. */
export class BeastJGZItem extends skinned(BaseCell<number>, 'BeastJGZItemSkin') {
  scrollerFinish(): void {
    this.scroller.stop();
  }

  protected override dataChanged(): void {
    this.nameLab.text = BeastConfig.tactic.get(this.data)?.name ?? '';
    this.list.items = BeastConfig.getBoardPlaces(this.data).map(
      ({ tid }): BeastCell => ({ beastVo: new BeastVo(tid) }),
    );
    this.btn.viewData = [ViewConst.BeastJGZGameView, this.data];
  }
}
