import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { COST_TEXTS, getItemQuaBg, getZuoXiaImg, heldText, qualityWord } from './lingBaoLooks';

/** The place for the pieces of one quality. */
export interface PieceSlot {
  qua: number;
  needNum: number;
  curNum: number;
  isSel: boolean;
  /** It could be filled. */
  isEffect: boolean;
}

/** Pieces of one quality in a cost: how many are picked, and how many it takes. */
export class LingBaoStarItem extends skinned(BaseCell<PieceSlot>, 'LingBaoStarItemSkin') {
  protected override dataChanged(): void {
    const { qua, needNum, curNum, isSel, isEffect } = this.data;
    this.slot.data = {
      frame: getItemQuaBg(qua),
      icon: getZuoXiaImg(qua),
      corner: qualityWord(qua),
      isSelected: isSel,
      note: heldText(COST_TEXTS, curNum, needNum),
      glows: isEffect,
    };
  }
}
