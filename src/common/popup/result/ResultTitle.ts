import { Ease } from '@/engine/motion/Ease';
import { skinned } from '@/engine/ui/Component';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { BaseCell } from '@/framework/view/BaseCell';

/** Milliseconds until the panel below has unfolded, and for the word to come down. */
const WAIT = 240;
const LANDING = 220;

export interface ResultTitleData {
  /** The picture of the word. */
  word: string;
  /** The clip behind it, and the one that plays on both sides. */
  light?: string;
  sides?: string;
}

/** The word that tells how something ended. It comes down like a seal, in its own light. Taps on it are for its screen. */
export class ResultTitle extends skinned(BaseCell<ResultTitleData>, 'ResultTitleSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.eventMode = 'none';
    growFromMiddle(this.wordImg);
  }

  protected override dataChanged(): void {
    const { word, light = '', sides = '' } = this.data;
    this.wordImg.source = word;
    this.clip(this.lightGp, light);
    this.clip(this.leftGp, sides);
    this.clip(this.rightGp, sides);
    this.tween(this.wordImg)
      .set({ alpha: 0, scale: 1.7 })
      .wait(WAIT)
      .to({ alpha: 1, scale: 1 }, LANDING, Ease.quadIn);
  }
}
