import type { HomePiece } from '@/common/frame/homePieces';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BasePart } from '@/framework/view/BasePart';

const PULSE = 1000;

/**
 * The sign of stories stands on the home screen while one runs. Over it pulses whoever spoke last, in a golden light: it
 * is never empty there.
 */
export class StoryHead extends skinned(BasePart, 'StoryHeadSkin') implements HomePiece {
  update(): void {
    const { isRunning, nodes } = App.ControllerManager.getControllerModel(ControllerConst.Story);
    this.beginScope();
    this.visible = this.includeInLayout = isRunning;
    if (!isRunning) return;
    const speaker = nodes.findLast(({ image }) => image);
    this.headGp.visible = speaker !== undefined;
    this.iconImg.source = speaker?.image ?? '';
    this.titleLb.text = this.signLb.text = speaker?.name ?? '轶事';
    this.tween(this.headGp, { loop: true }).set({ alpha: 1 }).to({ alpha: 0 }, PULSE).to({ alpha: 1 }, PULSE);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => App.ViewManager.open(ViewConst.StoryView));
  }
}
