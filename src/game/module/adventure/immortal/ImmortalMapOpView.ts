import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Label } from '@/engine/ui/Label';
import { formatTextFlow } from '@/framework/helpers/format';
import { BaseView } from '@/framework/view/BaseView';

/** Milliseconds: before the first line, from one to the next, in which each fades in; until one may go on; of a blink. */
const FIRST = 500;
const PACE = 1300;
const FADE = 1000;
const READING = 6000;
const BLINK = 450;

const LINE = { size: 32, width: 620, lineSpacing: 16, alpha: 0, color: Palette.cream, textAlign: 'center' };

export interface Opening {
  nameStr?: string;
  confList: readonly { desc: string }[];
  /** What each line is filled with, by its place. */
  descParam?: Readonly<Record<number, readonly unknown[] | undefined>>;
  closeCB?: () => void;
}

/** The lines with which something begins, fading in one after another. A tap shows them all, the next goes on. */
export class ImmortalMapOpView extends skinned(BaseView, 'ImmortalMapOpViewSkin') {
  override open({ nameStr, confList, descParam, closeCB }: Opening): void {
    super.open();
    this.own(() => closeCB?.());
    this.titleLb.text = nameStr;
    this.continueLb.visible = false;
    confList.forEach(({ desc }, index) => {
      const line = this.contentGp.addChild(Object.assign(new Label(), LINE));
      line.textFlow = formatTextFlow(desc, ...(descParam?.[index] ?? []));
      this.own(() => line.destroy());
      this.tween(line)
        .wait(PACE * index + FIRST)
        .to({ alpha: 1 }, FADE);
    });
    this.after(READING, () => this.#blink());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.rectBg, () => (this.continueLb.visible ? this.closeSelf() : this.#showAll()));
  }

  #showAll(): void {
    removeTweens(...this.contentGp.children);
    for (const line of this.contentGp.children) line.alpha = 1;
    this.#blink();
  }

  #blink(): void {
    if (this.continueLb.visible) return;
    this.continueLb.visible = true;
    this.tween(this.continueLb, { loop: true })
      .set({ alpha: 0 })
      .to({ alpha: 1 }, BLINK)
      .to({ alpha: 0 }, BLINK);
  }
}
