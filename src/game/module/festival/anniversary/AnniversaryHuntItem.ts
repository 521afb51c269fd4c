/*
 * Draws one cell of the hunting grid, scaled and shifted to suggest depth, and passes taps on to
 * the page through callFunc. When a cell is marked isPlay it runs the hunting clip, fades the
 * monster out and then reports back through playFunc.
 */
import { skinned } from '@/engine/ui/Component';
import type { Point } from '@/framework/helpers/MathUtils';
import { BaseCell } from '@/framework/view/BaseCell';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { AnniversaryConfig } from './AnniversaryConfig';
import { AnniversaryHuntDeviation } from './AnniversaryConst';
import { perspective } from './huntRules';

export interface HuntCell extends Point {
  isHave: boolean;
  /** It is being hunted; `playFunc` hears when that has been shown. */
  isPlay?: boolean;
  playFunc?(): void;
  callFunc?(cell: HuntCell): void;
}

/** A cell of the hunt's grid. */
export class AnniversaryHuntItem extends skinned(BaseCell<HuntCell>, 'AnniversaryHuntItemSkin') {
  constructor() {
    super();
    this.tap(this.tapGp, () => this.data.callFunc?.(this.data));
  }

  protected override dataChanged(): void {
    const { iconImg, mcGp, tapGp } = this;
    const { y, isHave, isPlay, playFunc } = this.data;
    const { shrink, shift } = perspective(this.data);
    // The monster is drawn 0.2 larger than the clip and the tap area, but shrinks by the same
    // amount.
    iconImg.scale.set(1.2 - shrink);
    for (const group of [mcGp, tapGp]) group.scale.set(1 - shrink);
    for (const part of [iconImg, mcGp, tapGp]) part.horizontalCenter = shift;
    // Rows count from 1, so row 1 reads -4 and row 5 reads -12.
    iconImg.verticalCenter = AnniversaryHuntDeviation[y - 1] ?? 0;
    // Restores what an earlier fade may have left behind.
    iconImg.alpha = 1;
    // A cell being hunted shows its monster even if isHave is already false.
    iconImg.source = isHave || isPlay ? AnniversaryConfig.monsterIcon : '';
    if (!isPlay) return;
    showClip(this.scope, mcGp, 'znqd_mc_bztx', { playNum: 1 });
    // The steps add up to 400 + 260 + 340 = 1000 ms before playFunc is called.
    this.tween(iconImg)
      .wait(400)
      .to({ alpha: 0 }, 260)
      .wait(340)
      .set({ source: '', alpha: 1 })
      .call(() => playFunc?.());
  }
}
