/*
 * Fills one row of the hunt's ranking from a `HuntPlace`, which may lack its hunter or his points.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { HuntPlace } from './GrandHuntModel';
import { nameOf } from './huntTexts';

const POWER = 13216;

/** A hunter in the ranking, with his power and his points. */
export class GrandHuntRankItem extends skinned(BaseCell<{ rank: HuntPlace }>, 'GrandHuntRankItemSkin') {
  protected override dataChanged(): void {
    // A place that holds nothing but `{ r: 1 }` still makes a row, with 0 as both power and
    // points.
    const { r, cvo, dljf = 0 } = this.data.rank;
    this.placeMark.place = r;
    this.headIcon.update({ cvo });
    this.nameLb.textFlow = nameOf(cvo);
    this.powerLb.textFlow = trRich(POWER, cvo?.sc ?? 0);
    this.valueLb.text = dljf;
  }
}
