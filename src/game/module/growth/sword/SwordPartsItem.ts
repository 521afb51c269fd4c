/*
 * Draws one part of a sword as a slot with its icon and level, and plays a burst on request.
 * Whether it glows is asked of the shared model, not carried in the record.
 */
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { SwordConfig } from './SwordConfig';
import { LEVEL, swordModel } from './swordLooks';
export interface SwordPart {
  tid: number;
  part: number;
  lv: number;
  isSelected: boolean;
}

/** One of the four tempered parts of a sword. */
export class SwordPartsItem extends skinned(BaseCell<SwordPart>, 'SwordPartsItemSkin') {
  /**
   * The level and the selection are left out, so a part that has risen still counts as the same
   * record.
   */
  protected override isSameRecord(shown: SwordPart, next: SwordPart): boolean {
    return shown.tid === next.tid && shown.part === next.part;
  }

  /** Its level has risen. */
  flash(): void {
    this.clip(this.effectGp, 'fban_mc_ss1', { centred: true, playNum: 1 });
  }

  protected override dataChanged(): void {
    const { tid, part, lv, isSelected } = this.data;
    // Parts count from 1 and the split list from 0: part 3 takes the entry at index 2.
    const icon = splitMuilt(SwordConfig.base.get(tid)?.cellicon, ',')[part - 1] ?? '';
    // Gives the light's descriptor when the next step is ready, otherwise false.
    const glows = swordModel().partStep(tid, part).ready && jyan_mc_tx;
    this.slot.data = { icon, corner: trRich(LEVEL, lv), isSelected, glows };
  }
}
