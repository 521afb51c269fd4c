/*
 * Draws a chapter's banner: the config gives its name and picture, the record its stars and
 * whether it is open or being fought.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { DragonadvConfig } from './DragonadvConfig';

const STARS = 553;

export interface ChapterBanner {
  chapterId: number;
  star: number;
  isOpen: boolean;
  isFighting: boolean;
}

/** The banner of a chapter. */
export class DragonadvChapter extends skinned(BaseCell<ChapterBanner>, 'DragonadvChapterSkin') {
  /**
   * Compares the chapter alone, so a record with new stars or a new lock still counts as the same.
   */
  protected override isSameRecord(shown: ChapterBanner, next: ChapterBanner): boolean {
    return shown.chapterId === next.chapterId;
  }

  protected override dataChanged(): void {
    const { chapterId, star, isOpen: isOpened, isFighting } = this.data;
    const { name, icon = '' } = DragonadvConfig.getChapter(chapterId) ?? {};
    this.nameLb.text = name;
    this.bannerImg.source = icon;
    // A closed chapter is greyed and locked in one step.
    this.bannerImg.gray = this.lockImg.visible = !isOpened;
    this.starLb.textFlow = trRich(STARS, star);
    if (isFighting) this.clip(this.effGrp, 'fb_mc_sjqj');
  }
}
