/*
 * Draws one candidate of the guide list and passes taps on to the `choose` of its entry; the cell
 * itself holds no selection.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Candidate } from './ImmortalModel';

export interface LeadEntry {
  vo: Candidate;
  select: boolean;
  choose(): void;
}

/** Somebody who could be the player's guide. */
export class ImmortalLeadItem extends skinned(BaseCell<LeadEntry>, 'ImmortalLeadItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // `data` is looked up at the tap, so this one handler serves whichever entry the cell holds by
    // then.
    this.tap(this, () => this.data.choose());
  }

  protected override dataChanged(): void {
    const { vo, select } = this.data;
    this.selectImg.visible = select;
    this.nameLb.text = vo.n;
    this.lvLb.text = CultivationConfig.getBoundaryName(vo.l);
    this.headIcon.update({ avo: vo });
  }
}
