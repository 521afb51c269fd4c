/*
 * Draws one tab from its data: the selection picks the skin's state and one of two pictures, while
 * a lock grays that picture and shows the lock image. Each change of data sets all of it anew, so
 * nothing depends on what the tab showed before.
 */
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { BaseCell } from '@/framework/view/BaseCell';
import { say, type Wording } from './wording';

export interface PageTabData {
  caption?: Wording | undefined;
  pictures?: readonly [plain: string, selected: string] | undefined;
  isSelected: boolean;
  isLocked: boolean;
  isRed?: boolean;
}

const PLAIN = ['com_tab_page_png', 'com_tab_page_xz_png'] as const;
/** The light's own dot comes into the corner, clear of the caption. */
const LIGHT = { x: -19, y: 47, scale: 0.75 };

/** A tab of a `TabHost`. */
export class PageTab extends skinned(BaseCell<PageTabData>, 'PageTabSkin') {
  protected override dataChanged(): void {
    const { caption, pictures = PLAIN, isSelected, isLocked, isRed = false } = this.data;
    this.currentState = isSelected ? 'current' : '';
    this.bgImg.source = pictures[isSelected ? 1 : 0];
    say(this.nameLb, caption);
    setGray(this.bgImg, isLocked);
    this.lockImg.visible = isLocked;
    // The lock outranks the light: with `isRed` and `isLocked` both set, the flag passed is false.
    App.MCUtils.setBtnEffect(this.glowGp, jyan_mc_tx, isRed && !isLocked, LIGHT);
  }
}
