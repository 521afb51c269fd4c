/*
 * Shows a preview of the rewards and starts a run, or opens the exchange. Whether runs are left is
 * worked out anew from the state, both to grey the button on refresh and to decide at the tap.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { letsIn } from '@/common/hubs/letsIn';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { FestivalConfig } from './FestivalConfig';
import { festiveCells, type NewYearActEvent } from './NewYearActEvent';

const NO_RUNS = 9173;

/** What a run over the map may bring, and the ways to it and to the exchange. */
export class NewYearActDragonView extends skinned(ActivityPage<NewYearActEvent>, 'NewYearActDragonSkin') {
  override refresh(): void {
    this.dgRewards.show(festiveCells(this.event.state.preview));
    this.leftBtn.setGrey(this.#hasUsedAll);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leftBtn, () => void this.#startRun());
    this.tap(this.rightBtn, () => App.ViewManager.open(ViewConst.NewYearExchangeView));
  }

  /** Never without the setting, which is no number then. */
  get #hasUsedAll(): boolean {
    // With a setting of 3 the third run is the last: at times 3 this turns true.
    return this.event.state.times >= FestivalConfig.everyNum;
  }

  /**
   * The order matters: an ended event stops first, then a lack of runs, and neither sends a
   * request. The map is read after the answer has come, and without one the map view stays closed.
   */
  async #startRun(): Promise<void> {
    if (this.event.isEnd(true)) return;
    if (this.#hasUsedAll) toast(NO_RUNS);
    else if ((await letsIn(this.applyFunc(ProtoType.ACT_CELEBRATE_OPEN_REQ))) && this.event.state.map)
      App.ViewManager.open(ViewConst.NewYearActMapView);
  }
}
