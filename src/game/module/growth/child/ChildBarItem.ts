/*
 * Draws one aptitude as a bar with its numbers, and plays a short effect when a wash has changed
 * it.
 */
import { say, type Wording } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { BasePart } from '@/framework/view/BasePart';

/** An aptitude on its way to the cap, and by how much the last wash has changed it. */
export class ChildBarItem extends skinned(BasePart, 'ChildBarItemSkin') {
  show(name: Wording, value: number, maximum: number): void {
    say(this.nameLb, name);
    // A cap of 0 becomes 1 for the bar, while the label still shows the real number.
    this.bar.maximum = maximum || 1;
    this.bar.value = value;
    say(this.bar.labelDisplay, `${value}/${maximum}`);
  }

  showRise(rise: number): void {
    this.beginScope();
    // 5 reads +5, -3 brings its own sign, and 0 empties the text and plays nothing.
    this.numLb.text = rise > 0 ? `+${rise}` : rise || '';
    if (!rise) return;
    this.clip(this.effectGp, 'ltgb_mc_jdt', { playNum: 1 });
    this.tween(this.numLb).set({ scale: 0 }).to({ scale: 1.29 }, 130).to({ scale: 1 }, 130);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    growFromMiddle(this.numLb);
  }
}
