import { playThenResult } from '@/common/fight/playThenResult';
import type { WalkOn } from '@/common/map/WalkRules';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { Answer } from '@/framework/module/rows';
import { BaseView } from '@/framework/view/BaseView';
import { FourConfig } from './FourConfig';
import type { FourMapHost } from './FourEvents';
import { FourMapLayer } from './FourMapLayer';
import type { FourBody, FourModel } from './FourModel';

/** The chapter in progress: its map, the panel of the run, and what the server says to each stop. */
export class FourMapView extends skinned(BaseView<FourModel>, 'FourMapViewSkin') implements FourMapHost {
  mapLayer!: FourMapLayer;

  override open(): void {
    this.setResGp('release_map', 'release_four');
    super.open();
    const layer = new FourMapLayer(this, this.model.id);
    this.mapLayer = layer;
    this.nameLb.text = FourConfig.getFourDataById(layer.chapterId)?.name;
    this.own(() => layer.close());
    layer.open(this.fullDlg);
  }

  override refresh(): void {
    this.desc.updateView(true, this.mapLayer.map.walk.untold);
  }

  override updateByModel(model: BaseModel, changeId?: number): void {
    // What the player gains on the way may be told before the walk has come to it.
    if (model !== this.model) return;
    const { mapLayer } = this;
    const isMove = changeId === ProtoType.FOUR_MOVE_RES;
    const isLoad = changeId === ProtoType.FOUR_LOAD_RES || (isMove && !mapLayer.map.walk.hasTasks);
    this.refreshSoon();
    if (this.model.id !== mapLayer.chapterId) {
      // A run that a request has ended shows its result first.
      if (isLoad || changeId === ProtoType.FOUR_PUSH) this.#leave();
      return;
    }
    if (isLoad) mapLayer.initMap();
    // The cell that a move ends on still has its event before it.
    else if (!isMove) mapLayer.updateRoads();
    mapLayer.cameraFollowBz();
  }

  async report(
    request: Promise<Answer<FourBody>> | null,
    { isSucceed = false, text }: ResultRecord = {},
  ): Promise<WalkOn> {
    const answer = await request;
    if (!answer?.ok) return this.isShow() ? 'back' : 'stay';
    const { rst, ob } = answer.body;
    const isOver = !this.model.id;
    const result = (isWon: boolean): ResultRecord | undefined => {
      if (isOver) return { isSucceed, rewardList: ob };
      if (rst) return { isSucceed: isWon, rewardList: ob };
      return ob?.length ? { text, rewardList: ob } : undefined;
    };
    await playThenResult(rst, { result });
    // Meanwhile he may have come back to the run that ends with this.
    const map = App.ViewManager.getOpenView<FourMapView>(ViewConst.FourMapView);
    if (map && isOver) map.#leave();
    return isOver || !this.isShow() ? 'stay' : 'go';
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.setCloseHandler(() => this.#leave());
  }

  #leave(): void {
    this.closeSelf();
    App.ViewManager.open(ViewConst.FourView);
  }
}
