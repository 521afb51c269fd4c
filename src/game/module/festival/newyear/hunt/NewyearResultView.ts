/*
 * Sums up a finished hunt with its kills and the reward of the goal they reach, then counts down
 * to its own closing. Closing it also closes the map view.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { NewyearEvent } from '../NewyearEvent';

const MONSTERS_LEFT = 11844;
const ALL_SLAIN = 11951;
const CONFIRM = 226;
const FIRST_SECOND = 4;

/** The end of a hunt. It closes by itself, and the map with it. */
export class NewyearResultView extends skinned(BaseView<NewyearEvent>, 'NewyearResultSkin') {
  /**
   * The board clears `mons` before it opens this, but `isShowExit` goes by `num`, so the choice of
   * text is not affected.
   */
  override open(hunt = this.model.state.mapVo): void {
    super.open();
    this.descLb.textFlow = trRich(hunt?.isShowExit() ? ALL_SLAIN : MONSTERS_LEFT, hunt?.kn ?? 0);
    this.rewardRow.show(strToCommIconRenderData(hunt?.getKillConf()?.reward));
    let left = FIRST_SECOND;
    this.okBtn.label = tr(CONFIRM, left);
    // The label runs from 4 down to 0, one step a second, and the fifth tick closes the view.
    this.every(1000, () => {
      if (left) this.okBtn.label = tr(CONFIRM, --left);
      else this.closeSelf();
    });
    this.tap(this.okBtn, () => this.closeSelf());
  }

  override close(): void {
    super.close();
    App.ViewManager.close(ViewConst.NewyearMapView);
  }
}
