/*
 * Draws one chapter of the path from a cell that the page has already worked out, so it holds no
 * state and makes no decisions about progress.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Chapter } from './petChapter';

/**
 * Id of the text that takes the chapter's number.
 */
const CHAPTER = 1683;

export interface ChapterCell {
  vo: Chapter;
  isPass: boolean;
  isSelect: boolean;
  /** The path leads on to another chapter. */
  hasNext: boolean;
}

/** A chapter on the path, with its first reward. */
export class PetChapterActItem extends skinned(BaseCell<ChapterCell>, 'PetChapterActItemSkin') {
  protected override dataChanged(): void {
    const { vo, isPass, isSelect, hasNext } = this.data;
    this.lineImg.visible = hasNext;
    this.bgImg.source = vo.high ? 'lcsl_img_djgq_png' : 'lcsl_img_gjgq_png';
    // Just the first reward is pictured; with an empty list no item is looked up.
    this.iconImg.source = vo.r[0] ? ItemConfig.getItemIcon(vo.r[0].k) : '';
    this.passImg.visible = isPass;
    this.selectImg.visible = isSelect;
    this.nameLb.textFlow = trRich(CHAPTER, vo.id);
  }
}
