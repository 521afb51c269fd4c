/*
 * Shows the help text one page at a time. Opening goes to page 0, the arrows move by one, and each
 * turn reads the pages from the configuration again and redraws picture, paragraphs and arrows.
 */
import { setShown } from '@/common/display/setShown';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BattlefieldConfig } from '../BattlefieldConfig';

/** The rules, on pages with a picture and up to five paragraphs each. */
export class BattlefieldHelpView extends skinned(BaseView, 'BattlefieldHelpViewSkin') {
  readonly #blocks = [
    [this.contentGp0, this.contentLb0],
    [this.contentGp1, this.contentLb1],
    [this.contentGp2, this.contentLb2],
    [this.contentGp3, this.contentLb3],
    [this.contentGp4, this.contentLb4],
  ] as const;
  #index = 0;

  override open(): void {
    super.open();
    this.#turnTo(0);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leftBtn, () => this.#turnTo(this.#index - 1));
    this.tap(this.rightBtn, () => this.#turnTo(this.#index + 1));
  }

  #turnTo(index: number): void {
    const pages = splitMuilt(BattlefieldConfig.getInitValue('helpRelevant'), ';', ':');
    // A page is a picture and a text id. An index without a page gives an empty picture and no
    // paragraphs.
    const [image = '', textId] = pages[index] ?? [];
    const parts = textId ? tr(Number(textId)).split('#') : [];
    this.#index = index;
    this.bgImg.source = image;
    this.#blocks.forEach(([group, label], block) => {
      // A text of two parts, such as a#b, fills blocks 0 and 1 and hides the other three.
      setShown(group, Boolean(parts[block]));
      label.textFlow = new Rich(parts[block] ?? '');
    });
    // Hiding the arrows at both ends keeps the index within the pages: of three, 0 has no left
    // arrow and 2 no right one.
    this.leftBtn.visible = index > 0;
    this.rightBtn.visible = index < pages.length - 1;
    this.scroller.scrollY = 0;
  }
}
