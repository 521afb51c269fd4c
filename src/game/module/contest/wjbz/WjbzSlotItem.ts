/*
 * Draws one place of the bracket from its record, with a placeholder where nobody has got there
 * yet.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type FrontSeat, FrontSeatState } from './WjbzConst';

const UNDECIDED = 13830;

/** A place of the bracket: who holds it, how he has done, and what the player has put on him. */
export class WjbzSlotItem extends skinned(BaseCell<FrontSeat>, 'WjbzSlotItemSkin') {
  protected override dataChanged(): void {
    const { afterVo, fightResult, isNowGame, isCheer, mySelfCheerNum } = this.data;
    const avo = afterVo?.avo;
    if (avo) this.headIcon.update({ avo }, undefined, undefined, false);
    else this.headIcon.setDikuang();
    this.nameLb.text = avo ? avo.n : tr(UNDECIDED);
    setShown(this.ownImg, AvatarUtil.isMe(avo?.aid));
    this.nowRect.visible = isNowGame;
    // Without a result the match is still open, and neither picture may show.
    this.resultImg.visible = fightResult !== undefined;
    // Any result but a failure takes the winner's picture; while there is none the image is hidden
    // anyway.
    this.resultImg.source = fightResult === FrontSeatState.Fail ? 'dw_fonts_bai_png' : 'dw_fonts_sheng_png';
    // Called for the others as well, so that a cell that showed a loser before does not stay grey.
    setGray(this.headIcon, fightResult === FrontSeatState.Fail);
    this.cheerGp.visible = isCheer;
    this.cheerLb.text = mySelfCheerNum;
  }
}
