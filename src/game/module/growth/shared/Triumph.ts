import { resultLooks } from '@/common/popup/result/looks';
import type { Box } from '@/engine/ui/Box';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { BasePart } from '@/framework/view/BasePart';

const BREATH = 1200;

/** The dark ground of a popup that celebrates: a word in its light, and the words that ask for a tap. */
export class Triumph extends skinned(BasePart, 'TriumphSkin') {
  /** Shows the word, and lets what the screen has to tell spring up. From then on a tap closes. */
  play(word: string, content: Box, close: () => void): void {
    const { light, sides, hint } = resultLooks.victory;
    this.beginScope();
    // It lets no quick second tap count by itself. Who taps through several in a row isn't held up further.
    strayTaps.allow(this);
    this.titleGp.data = { word, light, sides };
    this.hintImg.source = hint;
    content.validateNow();
    content.origin.set(content.width / 2, content.height / 2);
    this.tween(content)
      .set({ scale: 0 })
      .to({ scale: 1.05 }, 300)
      .to({ scale: 1 }, 100)
      .call(() => this.tap(this, close));
    this.tween(this.hintImg, { loop: true })
      .set({ alpha: 0 })
      .to({ alpha: 1 }, BREATH)
      .to({ alpha: 0 }, BREATH);
  }
}
