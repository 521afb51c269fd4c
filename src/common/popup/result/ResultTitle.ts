import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface ResultTitleData {
  /** The picture of the word. */
  word: string;
  /** The clip behind it, and the one that plays on both sides. */
  light?: string;
  sides?: string;
}

/** The word that tells how something ended, in its own light. Taps on it are for its screen. */
export class ResultTitle extends skinned(BaseCell<ResultTitleData>, 'ResultTitleSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.eventMode = 'none';
  }

  protected override dataChanged(): void {
    const { word, light = '', sides = '' } = this.data;
    this.wordImg.source = word;
    this.clip(this.lightGp, light);
    this.clip(this.leftGp, sides);
    this.clip(this.rightGp, sides);
  }
}
