import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { tellBuff } from '@/game/module/adventure/shared/tellBuff';
import { ShenmoConfig } from './ShenmoConfig';
import { NO_CHAPTER, type ShenmoBody, ShenmoPhase } from './ShenmoConst';
import { ShenmoMapLayer } from './ShenmoMapLayer';
import type { ShenmoModel } from './ShenmoModel';

const CHAPTER = 11367;

/** The map of the chapter that is being played. */
export class ShenmoMapView extends skinned(BaseView<ShenmoModel>, 'ShenmoMapViewSkin') {
  readonly mapLayer: ShenmoMapLayer = new ShenmoMapLayer();

  override open(): void {
    super.open();
    this.fullDlg.layMap(this.mapLayer);
    this.mapLayer.open(this);
  }

  /** Rewards whose boss the player didn't see fall are his all the same. */
  override close(): void {
    super.close();
    const rewards = this.model.takeRewards();
    if (rewards) services.showItems(rewards);
  }

  override refresh(): void {
    const { now } = this.model;
    this.maxLb.textFlow = new Rich(String(ShenmoConfig.getConfVo(now)?.scope1 ?? ''));
    this.titleLb.textFlow = trRich(CHAPTER, now);
  }

  override updateByModel(model: BaseModel, message: number, body: ShenmoBody = {}, buffId?: number): void {
    if (model !== this.model) return;
    const layer = this.mapLayer;
    // The server has chosen for who has taken too long, perhaps while the connection was lost.
    if (this.model.ps !== ShenmoPhase.choice) App.ViewManager.close(ViewConst.ShenmoBuffSelectView);
    if (body.now === NO_CHAPTER) {
      this.closeSelf();
      return;
    }
    if (body.player?.length) layer.setRoleMove(body.player);
    if (body.mons?.length) layer.setRoleMove(body.mons, true);
    if (message === ProtoType.SHENMO_CHOOSE_RES || message === ProtoType.SHENMO_BUFF_PUSH) {
      if (buffId !== undefined) tellBuff(ShenmoConfig.buff.get(buffId));
      if (body.thp && body.hp) layer.updateHp(body.thp, body.hp);
      layer.updateData();
    } else if (body.vo && (message === ProtoType.SHENMO_PUSH || message === ProtoType.SHENMO_LOAD_RES)) {
      // Who is on his way out sees the new map and its title when he has reached the exit.
      if (layer.isLeaving) return;
      layer.loadDots();
      this.refreshSoon();
    } else if (message === ProtoType.SHENMO_START_CHOOSE_RES && body.waiting?.length) {
      App.ViewManager.open(ViewConst.ShenmoBuffSelectView, body.waiting);
    }
  }
}
