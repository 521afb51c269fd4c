/*
 * Paints one card of the chapter list: a chapter, or the wide card of the ascension where no
 * chapter is found for the id. The list's owner decides everything in the record, and a tap hands
 * that same record back through its `callBack`.
 */
import { skinned } from '@/engine/ui/Component';
import { buttonEff } from '@/framework/effects/descriptors';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { DragonConfig } from './DragonConfig';

const RECOMMENDED = 806;
const ASCENSION = 808;

/**
 * Three cards take 621 of the 660 that a row has, which leaves 39 for the gaps.
 */
const WIDTH = 207;
const WHOLE_ROW = 660;

/** A chapter in the list, or without one the way to the ascension. */
export interface ChapterCard {
  chapterId?: number;
  /** The chapter that is listed before it. */
  prevChatperId?: number;
  isSelected: boolean;
  isLock: boolean;
  isFighting: boolean;
  /** The reward for clearing it waits. */
  hasReward: boolean;
  /**
   * Called for a locked card too, so the receiver has to look at `isLock`.
   */
  callBack(card: ChapterCard): void;
}

/** The card of a chapter. */
export class ChapterItem extends skinned(BaseCell<ChapterCard>, 'ChapterItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // The record is read at the tap, because the cell may show another one by then.
    this.tap(this, () => this.data.callBack(this.data));
  }

  protected override isSameRecord(shown: ChapterCard, next: ChapterCard): boolean {
    // A newly built record of the same chapter counts as the same, and so do two ascension cards,
    // whose ids are both undefined.
    return shown.chapterId === next.chapterId;
  }

  protected override dataChanged(): void {
    const { chapterId, isLock, isSelected, isFighting, hasReward } = this.data;
    const chapter = DragonConfig.getDragonDataById(chapterId);
    this.width = chapter ? WIDTH : WHOLE_ROW;
    this.iconImg.source = chapter?.icon ?? 'li_img_xianjzm_png';
    this.nameGp.visible = Boolean(chapter);
    this.nameLb.text = chapter?.name;
    this.recLb.textFlow = chapter ? trRich(RECOMMENDED, chapter.rec) : trRich(ASCENSION);
    this.lockGp.visible = isLock;
    this.selectImg.visible = isSelected;
    this.rewardBtn.visible = hasReward;
    if (isFighting) this.clip(this.fightGp, 'fb_mc_sjqj');
    if (hasReward) this.clip(this.rewardBtn, buttonEff, { x: -28, y: -20 });
  }
}
