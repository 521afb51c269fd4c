import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BaseCell } from '@/framework/view/BaseCell';
import { say, type Wording } from './wording';

export interface PageTabData {
  caption?: Wording | undefined;
  pictures?: readonly [plain: string, selected: string] | undefined;
  isSelected: boolean;
  isLocked: boolean;
  isRed: boolean;
}

const PLAIN = ['com_tab_page_png', 'com_tab_page_xz_png'] as const;

/** A tab of a `TabHost`. */
export class PageTab extends skinned(BaseCell<PageTabData>, 'PageTabSkin') {
  protected override dataChanged(): void {
    const { caption, pictures = PLAIN, isSelected, isLocked, isRed } = this.data;
    this.currentState = isSelected ? 'current' : '';
    this.bgImg.source = pictures[isSelected ? 1 : 0];
    say(this.nameLb, caption);
    setGray(this.bgImg, isLocked);
    this.lockImg.visible = isLocked;
    this.redImg.visible = isRed && !isLocked;
  }

  /** Only the host marks a tab: a tap may be refused. */
  protected override updateState(): void {}
}
