/*
 * Draws one manager's place from a job and an optional member. The job picks the background and
 * title pictures. The member fills the head, the name with his power and the time away; without
 * him the cell shows a vacant place.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { LegionJob } from '../LegionConst';
import type { Member } from '../members';
import { offlineText } from '../members';

const NAME_AND_POWER = 14214;
const VACANT = 9053;

/** What the pictures of a job are named by. */
const PICTURES: Readonly<Record<number, string>> = {
  [LegionJob.Leader]: 'mz',
  [LegionJob.SecLeader]: 'fmz',
  [LegionJob.Elder]: 'zl',
  [LegionJob.Elite]: 'hf',
};

/** A manager's place, taken or vacant. */
export class LegionManaItem extends skinned(BaseCell<{ vo?: Member; j: number }>, 'LegionManaItemSkin') {
  protected override dataChanged(): void {
    const { vo, j } = this.data;
    // A job that `PICTURES` lacks gives undefined, and both sources are then emptied, so no
    // picture name is built from it.
    const picture = PICTURES[j];
    this.bgImg.source = picture ? `xm_img_${picture}d_png` : '';
    this.titleImg.source = picture ? `xm_fonts_${picture}_png` : '';
    if (vo) this.headIcon.update({ avo: vo.avo });
    else this.headIcon.setDikuang();
    this.nameLb.textFlow = vo ? trRich(NAME_AND_POWER, vo.avo.n, vo.avo.sc ?? 0) : trRich(VACANT);
    this.offlineLb.textFlow = vo ? offlineText(vo.cd) : '';
  }
}
