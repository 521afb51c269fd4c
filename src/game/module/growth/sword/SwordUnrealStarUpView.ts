/*
 * Sets the attributes of a skin at its former star beside those one star higher, and closes itself
 * through the callback of the triumph.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { SwordConfig } from './SwordConfig';

/** Shows what a star has changed for a skin. */
export class SwordUnrealStarUpView extends skinned(BaseView, 'SwordStarUpViewSkin') {
  override open(skinId: number, starBefore: number): void {
    super.open(skinId, starBefore);
    const skin = SwordConfig.unreal.get(skinId);
    const [before, after] = SwordConfig.getUnrealStarAttr(skinId, starBefore);
    this.nameLb.text = skin?.name ?? '';
    this.figure.fly(skin?.model);
    this.leftPanel.setSkin(starBefore, before);
    // The caller passes the star before the raise: 0 puts 0 on the left and 1 on the right.
    this.rightPanel.setSkin(starBefore + 1, after);
    this.triumph.play('yj_fonts_sxcg_png', this.contentGp, () => this.closeSelf());
  }
}
