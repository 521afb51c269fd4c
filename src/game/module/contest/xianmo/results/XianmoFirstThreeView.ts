/*
 * Puts the best players from the model's `cls` on the podium, then closes, either for good or on
 * to the ranking.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { showPodium } from '@/game/module/contest/shared/showPodium';
import type { XianmoModel } from '../XianmoModel';

/** The three best players of the battle; the ranking follows. */
export class XianmoFirstThreeView extends skinned(BaseView<XianmoModel>, 'XianmoFirstThreeViewSkin') {
  override open(): void {
    super.open();
    // `cls` may be missing, and then `showPodium` gets undefined instead of a list.
    showPodium([this.item0, this.item1, this.item2], this.model.data.cls?.ss);
    this.tap(this.rect, () => this.closeSelf());
    this.tap(this.rankBtn, () => {
      App.ViewManager.open(ViewConst.XianmoRankView);
      this.closeSelf();
    });
  }
}
