/*
 * Draws a numbered seat with its holder, or with a placeholder when it is empty, and marks the
 * player's own.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { showFighting } from '@/game/module/contest/shared/fightingClip';
import { type Seat, ThirtytwoPosState } from './WjbzConst';

const NOBODY = 10417;

export interface NumberedSeat extends Seat {
  number: number;
}

/** A seat and who holds it. */
export class WjbzSeatItem extends skinned(BaseCell<NumberedSeat>, 'WjbzSeatItemSkin') {
  /**
   * Refreshes make new objects for the same seats, so the number has to identify them.
   */
  protected override isSameRecord(shown: NumberedSeat, next: NumberedSeat): boolean {
    return shown.number === next.number;
  }

  protected override dataChanged(): void {
    const { number, fashion, posState } = this.data;
    this.numberLb.text = number;
    if (fashion) this.headIcon.update({ avo: fashion });
    else this.headIcon.setDikuang();
    this.nameLb.text = fashion ? fashion.n : tr(NOBODY);
    this.ownImg.visible = AvatarUtil.isMe(fashion?.aid);
    // Head and name are still those of the old holder here; the model puts in the new one when the
    // seconds have run out.
    if (posState === ThirtytwoPosState.challenging) showFighting(this, this.battleGp);
  }
}
