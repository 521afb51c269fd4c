/*
 * Shows the floor on which the player stands and keeps it current. Opening the screen requests the
 * floor unless the model already has it, and the map is built only after that. From then on each
 * body that arrives goes to the map layer as a change, while the labels are redrawn from the
 * model.
 */
import { ChannelType } from '@/common/config/ChannelType';
import { ItemIds } from '@/common/config/ItemIds';
import { homePieces } from '@/common/frame/homePieces';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { ClimbConfig } from './ClimbConfig';
import { ClimbMapLayer } from './ClimbMapLayer';
import type { ClimbBody, ClimbModel } from './ClimbModel';
import { ScoreShowView } from './ScoreShowView';

/** The player's floor of the tower, with his points, the time left and the tower's chat. */
export class ClimbMainView extends skinned(BaseView<ClimbModel>, 'ClimbMainViewSkin') {
  readonly mapLayer = new ClimbMapLayer();
  readonly #chat = homePieces.chat();

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.Power, ItemIds.stone, ItemIds.exp]);
    this.fullDlg.addHomeBottomIds(ViewConst.ClimbMainView);
    App.ViewManager.registerSub(
      ViewConst.ClimbMainView,
      ViewConst.ScoreShowView,
      ScoreShowView,
      this.scoreGp,
    );
    App.ViewManager.open(ViewConst.ScoreShowView);
    this.countdown(this.timeLb, () => this.model.ccd, { format: 3 });
    this.own(() => this.mapLayer.resetRoles());
    void this.#enter();
  }

  override refresh(): void {
    const floor = ClimbConfig.getTowerById(this.model.f);
    this.floorLb.text = floor?.name ?? '';
    this.stepLb.text = `${this.model.f}/${ClimbConfig.topfloor}`;
    this.descLb.textFlow = new Rich(floor?.desc ?? '');
    this.#chat?.update(ChannelType.climb, true, ViewConst.ClimbMainView, ChannelType.climb);
  }

  override updateByModel(model: BaseModel, id?: number, body?: ClimbBody): void {
    // The load reply is left out because #enter builds the whole map from the model once it has
    // come. Before that there is no map to change.
    if (model === this.model && this.model.isLoadData && body && id !== ProtoType.CLIMB_LOAD_RES) {
      this.mapLayer.updatePush(body);
      this.mapLayer.topFloorAward?.updateByModel(id, body);
    }
    // Also reached when the map was skipped, since the labels depend on the model alone.
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.mapLayer.layInto(this.fullDlg);
    if (this.#chat) this.chatGp.addChild(this.#chat);
  }

  async #enter(): Promise<void> {
    if (!this.model.isLoadData) await this.applyFunc(ProtoType.CLIMB_LOAD_REQ);
    // The screen may have been closed while the request was under way, and then no map must be
    // built.
    if (!this.isShow()) return;
    // Still unset after the request means that the floor didn't load, so there is nothing to show.
    if (!this.model.isLoadData) {
      this.closeSelf();
      return;
    }
    this.mapLayer.initData();
    this.refresh();
  }
}
