import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { RuinsConfig } from './RuinsConfig';
import { EVENT_REPLIES, type RuinsBody, RuinsEventType } from './RuinsConst';
import { RuinsMapLayer } from './RuinsMapLayer';
import type { RuinsModel } from './RuinsModel';
import { RuinsUtil } from './RuinsUtil';

const BONUS_COLOUR = '0x58ff47';

/** A floor of the ruins, with what the run has gathered. */
export class RuinsMapView extends skinned(BaseView<RuinsModel>, 'RuinsMapSkin') {
  readonly mapLayer = new RuinsMapLayer();

  override open(): void {
    super.open();
    this.fullDlg.layMap(this.mapLayer);
    this.mapLayer.open(this);
  }

  /** Who leaves before the end of his run has shown sees it now. Nobody is asked any more where to go. */
  override close(): void {
    super.close();
    App.ViewManager.close(ViewConst.RuinsEventView);
    App.ViewManager.close(ViewConst.RuinsBossView);
    this.model.openResultView();
  }

  /** A move or a game whose reply was lost may count all the same: the server knows where the run stands. */
  override comeBack(): void {
    if (!this.model.state) void this.#goOn();
  }

  override refresh(): void {
    this.desc.updateView();
    this.descLb.textFlow = RuinsUtil.nextGradeLine();
    this.itemGp.items = Object.entries(this.model.buffMap).map(([id, bonus]) =>
      formatTextFlow(
        `{0}<font color="${BONUS_COLOUR}">+{1}%</font>`,
        new Rich(RuinsConfig.buff.get(id)?.name ?? ''),
        accMul(bonus, 100),
      ),
    );
  }

  override updateByModel(
    _model: BaseModel,
    message: number,
    body: RuinsBody = {},
    skip?: unknown,
    isLate = false,
  ): void {
    // Since the move counted as lost, the map has asked where the run stands, and will be drawn anew.
    if (message === ProtoType.RUINS_MOVE_RES && isLate) this.model.openResultView();
    else if (message === ProtoType.RUINS_MOVE_RES) {
      const isTrap = this.model.getMoveEvent()?.event === RuinsEventType.jiguan;
      if (isTrap && !skip && this.model.isUpdateEvent(body.upGrids))
        void this.mapLayer.stateUpdate(body, true);
      else void this.mapLayer.roleMove(body);
    } else if (EVENT_REPLIES.includes(message)) this.mapLayer.updateMapView(body);
    this.refreshSoon();
  }

  /** Draws the run anew. One that has ended unseen gives way to the floors, or to its result. */
  async #goOn(): Promise<void> {
    const answer = await this.applyFunc(ProtoType.RUINS_RECORD_REQ);
    if (!answer || answer.lost || !this.isShow()) return;
    RuinsUtil.closeGames();
    if (answer.ok) App.ViewManager.open(ViewConst.RuinsMapView);
    else if (!this.model.state) this.closeSelf();
  }
}
