/*
 * Plays a short flourish of a skeleton, a fading background and two copies of a word picture,
 * which start together and are ended by stop.
 */
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { BasePart } from '@/framework/view/BasePart';

/** A word that flares up for a moment when some work is done. */
export class BeastFontEff extends skinned(BasePart, 'BeastFontEffSkin') {
  play(image: string): void {
    // stop hides the part, so it has to come before visible is set; it also begins a new scope for
    // this run.
    this.stop();
    this.visible = true;
    this.skeleton(this.effGp, 'jgs_db_ysztx_001', { playNum: 1 });
    // This is the longest of the tweens, 1300 ms against 1210 and 1000 for the words, so it is the
    // one that calls stop.
    this.tween(this.bgImg)
      .set({ alpha: 0.5 })
      .to({ alpha: 0.4 }, 400)
      .to({ alpha: 0 }, 900)
      .call(() => this.stop());
    const appear = (word: Image) => {
      word.source = image;
      return this.tween(word).set({ alpha: 0, scale: 1.02 }).wait(160).to({ alpha: 1 }, 10);
    };
    appear(this.fontImg1).to({ scale: 1 }, 160).wait(870).to({ alpha: 0 }, 10);
    appear(this.fontImg2).to({ alpha: 0.35, scale: 1 }, 160).to({ alpha: 0 }, 670);
  }

  stop(): void {
    this.visible = false;
    this.beginScope();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.visible = false;
    this.eventMode = 'none';
  }
}
