/*
 * Turns one note of the player's log into a row with the opponent, the outcome, the place and the
 * change.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { LadderNote } from './ArenaPlusConst';

const UNRANKED = 1335;
const PLACE = 10215;
const UNCHANGED = 10216;
const LESS = 10217;
const MORE = 10218;

/** A fight of the player's, and what it did to his place. */
export class ArenaPlusLogItem extends skinned(BaseCell<LadderNote>, 'ArenaPlusLogItemSkin') {
  protected override dataChanged(): void {
    const { n = '', ge, ics, ia, iw, r, rc } = this.data;
    const attacked = iw ? 'txzz_fonts_jgcg_png' : 'txzz_fonts_jgsb_png';
    const defended = iw ? 'txzz_fonts_fssb_png' : 'txzz_fonts_fscg_png';
    // ia picks the pair of pictures, and iw the one within that pair.
    this.resultImg.source = ia ? attacked : defended;
    this.headIcon.update({ fvo: { ge, ics } });
    this.nameLb.text = n;
    // A place of 0 or none at all reads as unranked.
    this.placeLb.textFlow = trRich(PLACE, r || trRich(UNRANKED));
    // The sign only chooses the wording and the number is shown without it: -3 gives LESS with 3,
    // while 0 gives UNCHANGED.
    this.changeLb.textFlow = rc ? trRich(rc < 0 ? LESS : MORE, Math.abs(rc)) : trRich(UNCHANGED);
  }
}
