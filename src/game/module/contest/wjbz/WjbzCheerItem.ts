/*
 * Draws one player of a match with his odds, the player's own cheer on him and the button to pick
 * him. The cell holds no choice itself: a tap calls back, and whoever supplied the data hands in
 * new data with `isSelect` changed.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { WjbzConfig } from './WjbzConfig';
import type { FrontSeat } from './WjbzConst';

const CHEER = 11608;
const AMOUNT = 711;

export interface CheerSide {
  posVo: FrontSeat;
  odds: number;
  isSelect: boolean;
  /** The player has cheered in this stage, on anybody. */
  isSelfGameCheer: boolean;
  callback: () => void;
}

/** One side of a bet. */
export class WjbzCheerItem extends skinned(BaseCell<CheerSide>, 'WjbzCheerItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.descLb.text = `${tr(CHEER)}:`;
    // A tap on the side that is already picked does nothing, since `||` stops at `isSelect`.
    this.tap(this.pickBtn, () => this.data.isSelect || this.data.callback());
  }

  protected override dataChanged(): void {
    const { posVo, odds, isSelect, isSelfGameCheer } = this.data;
    const { afterVo, isCheer, mySelfCheerNum } = posVo;
    this.headIcon.visible = afterVo?.avo !== undefined;
    if (afterVo?.avo) this.headIcon.update({ cvo: afterVo.avo }, Palette.brown);
    this.oddsLb.text = odds.toFixed(2);
    this.cheeredGp.visible = isCheer && mySelfCheerNum > 0;
    this.costIT.setItemById(WjbzConfig.getCheerCost().k, AMOUNT, mySelfCheerNum);
    // A cheer on anybody in this stage hides the button on both sides, while the amount above
    // shows only at the one who was cheered.
    this.pickBtn.visible = !isCheer && !isSelfGameCheer;
    this.pickBtn.data = { isShow: isSelect, text: trRich(CHEER) };
  }
}
