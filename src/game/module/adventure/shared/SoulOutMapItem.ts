/*
 * Draws one chapter's cell from its entry whenever the data changes; a chapter that isn't cleared
 * is greyed.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { ChapterEntry } from './chapterEntries';

const PLAIN = 3002;

/** A chapter that an expedition may go to; those of the map adventure show their stars. */
export class SoulOutMapItem extends skinned(BaseCell<ChapterEntry>, 'SoulOutMapItemSkin') {
  protected override dataChanged(): void {
    const { name, isPass, isRec, isChoose = false, star, starMax } = this.data;
    this.mapLb.textFlow = trRich(PLAIN, name);
    setGray(this.baseGp, !isPass);
    this.recImg.visible = isRec;
    this.selectImg.visible = isChoose;
    // The maximum decides whether stars show, not the stars themselves: with a `starMax` of 9 and
    // no `star`, the label reads ★ 0/9.
    setShown(this.starLb, starMax !== undefined);
    this.starLb.text = `★ ${star ?? 0}/${starMax ?? 0}`;
  }
}
