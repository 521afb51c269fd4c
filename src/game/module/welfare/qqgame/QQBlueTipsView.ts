import type { HomeActView } from '@/common/activity/HomeActView';
import { GameUtils } from '@/common/GameUtils';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';

/** From the corner of the entry to its middle, and to the top of the tip. */
const MIDDLE = 50;
const BELOW = 110;

/** How far from the screen's middle a tip stands that hangs under a point, yet stays on the screen. */
export function tipOffset(anchor: number, tipWidth: number, screenWidth: number): number {
  const room = Math.max(0, (screenWidth - tipWidth) / 2);
  return Math.min(room, Math.max(-room, anchor - screenWidth / 2));
}

/** What a mouse learns of the blue diamond's entry on the home screen. */
export class QQBlueTipsView extends skinned(BaseView, 'QQBlueTipsViewSkin') {
  override open(): void {
    super.open();
    this.tap(this.tipGp, () => this.closeSelf());
    this.listen(this, 'resize', () => this.#place());
    this.#place();
  }

  #place(): void {
    const home = App.ViewManager.getOpenView<BaseView & { homeActView: HomeActView }>(ViewConst.HomeBase);
    const entry = home?.homeActView.getBlueBtn();
    if (!entry) {
      this.closeSelf();
      return;
    }
    const { x, y } = GameUtils.localToGlobal(entry.position, entry);
    this.tipGp.horizontalCenter = tipOffset(x + MIDDLE, this.tipGp.width, stage.width);
    this.tipGp.top = y + BELOW;
  }
}
