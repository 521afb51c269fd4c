/*
 * Fades in the paragraphs of the opening story one after another and leads on to the choice of a
 * face. A first tap on the background shows the whole text at once, and the next one moves on.
 * #isRead tells the two apart; it is also set once READ_BY has passed, so a late first tap moves
 * on directly.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';

/** When the first paragraph comes, how long until the next, and how long each takes. */
const FIRST = 500;
const NEXT = 1300;
const FADE = 1000;
const READ_BY = 6000;
const BLINK = 450;

/** The story that a new player reads. */
export class PlotView extends skinned(BaseView, 'PlotViewSkin') {
  readonly #paragraphs = AvatarConfig.opening.rows.map(({ des }) => paragraph(des));
  #isRead = false;

  override open(): void {
    super.open();
    this.#paragraphs.forEach((label, index) => {
      // Paragraph 0 starts at 500; paragraph 2 starts at 1300 * 2 + 500 = 3100 and is fully
      // visible at 4100.
      this.tween(label)
        .wait(NEXT * index + FIRST)
        .to({ alpha: 1 }, FADE);
    });
    this.after(READ_BY, () => this.#askToGoOn());
    this.tap(this.bgImg, () => this.#tapped());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.storyGp.addChild(...this.#paragraphs);
  }

  #tapped(): void {
    if (this.#isRead) {
      this.#goOn();
      return;
    }
    for (const label of this.#paragraphs) {
      // A fade that still waits or runs would otherwise go on changing alpha after it is set to 1.
      removeTweens(label);
      label.alpha = 1;
    }
    this.#askToGoOn();
  }

  #askToGoOn(): void {
    // The timer may still fire after an early tap and must not start a second blink.
    if (this.#isRead) return;
    this.#isRead = true;
    this.tween(this.nextLb, { loop: true }).to({ alpha: 1 }, BLINK).to({ alpha: 0 }, BLINK);
  }

  #goOn(): void {
    App.ViewManager.open(ViewConst.FacialChoose);
    this.closeSelf();
  }
}

function paragraph(text: string): Label {
  return Object.assign(new Label(text), {
    width: 620,
    size: 32,
    lineSpacing: 16,
    fontFamily: 'title',
    color: Palette.cream,
    textAlign: 'center',
    alpha: 0,
  });
}
