import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

/** A gift of the blue diamond or the game hall. */
export interface QQGift {
  title: Rich;
  tip?: Rich;
  reward: string | undefined;
  isGot: boolean;
  /** Whether the player may have it, taken or not. */
  isEarned: boolean;
  /** The text id on its button. */
  claimText: number;
  claim(): void;
}

/** The row of a gift: its button, or the mark of one that is taken or not yet earned. */
export class QQGiftItem extends skinned(BaseCell<QQGift>, 'QQGiftItemSkin') {
  constructor() {
    super();
    this.tap(this.getBtn, () => this.data.claim());
  }

  protected override dataChanged(): void {
    const { title, tip, reward, isGot, isEarned, claimText } = this.data;
    const isCan = isEarned && !isGot;
    this.titleLb.textFlow = title;
    this.tipLb.textFlow = tip;
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.getBtn.label = tr(claimText);
    this.getBtn.visible = isCan;
    this.gotImg.visible = isGot;
    this.notYetLb.visible = !isCan && !isGot;
    MCUtils.getInstance().setLight(this.getBtn, isCan);
  }
}
