/*
 * Runs the maze screen of a palace and settles what follows from the player's steps. Opening it
 * builds a DiGongMapLayer whose send callback leads to #move, which sends the moves and turns the
 * reply into the word the walk obeys: back, stay or go. News from the model comes by a second
 * path, updateByModel, which redraws the map, offers buffs or leaves for the list. Both paths read
 * the same model.digongVo, where a dvo of null means that there is no run. Code that runs after a
 * wait checks isShow before it redraws the map.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { SettingIds } from '@/common/config/SettingIds';
import { DEFEAT, playThenResult } from '@/common/fight/playThenResult';
import { GameUtils } from '@/common/GameUtils';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { EMPTY_CHEST, showDefeat } from '@/common/map/MoveReply';
import type { WalkOn } from '@/common/map/WalkRules';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { SoundConst } from '@/framework/sound/SoundConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { switchFightSkip } from '@/game/module/adventure/shared/switchFightSkip';
import { tellBuff } from '@/game/module/adventure/shared/tellBuff';
import { DiGongConfig } from './DiGongConfig';
import { Counted, DiGongMapPosType } from './DiGongConst';
import { DiGongMapLayer, holdsLayerCost } from './DiGongMapLayer';
import type { DiGongModel, PalaceBody } from './DiGongModel';

const NOTICE = 6012;
const COST = 9218;
const GUARDS = 9219;
const CHESTS = 9220;
const NEW_WEEK = 9238;
const SKIP_FIGHTS = 9258;
const NOTICE_SECONDS = 5;

/** The run through a palace: its maze, and what the server says to each stop in it. */
export class DiGongMapView extends skinned(BaseView<DiGongModel>, 'DiGongMapViewSkin') {
  mapLayer!: DiGongMapLayer;

  override open(): void {
    this.setResGp('release_map', 'release_digongMap');
    super.open();
    this.fullDlg.addHomeHeadIds([undefined, undefined, ItemIds.stone]);
    this.jumpBtn.visible = !GameUtils.getIsHideInWexin();
    this.playMusic(SoundConst.fight1);
    const layer = new DiGongMapLayer(
      () => this.model.digongVo,
      (moves) => this.#move(moves),
    );
    this.mapLayer = layer;
    layer.map.open(this.fullDlg);
    // Removing the map alone would not hand the wall images back to their pool; layer.clear() does
    // that.
    this.own(() => {
      layer.clear();
      layer.map.removeFromParent();
      // It may still be open when a new week ends the run.
      App.ViewManager.close(ViewConst.DiGongBuffSelectView);
    });
    // Comes after the map is opened, as it puts a hold on the map's walk.
    this.#offerLeftBuffs();
  }

  /** The last move may count though its reply was lost, or the run has ended meanwhile. */
  override comeBack(): void {
    void this.applyFunc(ProtoType.PALACE_LOADDATA_REQ);
  }

  override refresh(): void {
    const { digongVo } = this.model;
    const { layer } = digongVo;
    this.jumpBtn.data = {
      isShow: services.hasSetting(SettingIds.digongFight),
      text: trRich(SKIP_FIGHTS, Palette.white),
    };
    // Without a layer there is no name or cost to tell, yet the skip button above has its state by
    // then.
    if (!layer) return;
    const { k, v } = toPair(layer.cost);
    this.nameLb.textFlow = DiGongConfig.nameOf(layer);
    this.costLb.textFlow = trRich(COST, `${v}${ItemConfig.getItemName(k)}`);
    this.monsterLb.textFlow = trRich(GUARDS, digongVo.getResNum(Counted.fights));
    this.boxLb.textFlow = trRich(CHESTS, digongVo.getResNum(Counted.chests));
  }

  override updateByModel(_model: BaseModel, changeId?: number, body: PalaceBody = {}): void {
    // While the walk has tasks, #move deals with the reply itself. With none, the state is loaded
    // afresh instead.
    if (changeId === ProtoType.PALACE_MOVE_RES) {
      // What a move has changed shows after its fight.
      if (!this.mapLayer.map.walk.hasTasks) this.comeBack();
      return;
    }
    // Stands before the redraws below, since DiGongMapLayer.start has nothing to give without a
    // dvo.
    if (changeId === ProtoType.PALACE_LOADDATA_RES && !this.model.digongVo.dvo) {
      this.#leave();
      return;
    }
    const isPush = changeId === ProtoType.PALACE_DATA_PUSH;
    if (isPush || changeId === ProtoType.PALACE_SELBUFF_RES) {
      tellBuff(DiGongConfig.buff.get(body.sf));
      this.mapLayer.updateRoads();
      this.mapLayer.updateHP();
    }
    if (isPush || changeId === ProtoType.PALACE_LOADDATA_RES) this.mapLayer.map.rebuild();
    if (changeId === ProtoType.PALACE_LOADDATA_RES) this.#offerLeftBuffs();
    if (changeId === ProtoType.PALACE_PUSH && body.week) this.#tellNewWeek();
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.setCloseHandler(() => this.#leave());
    this.tap(this.jumpBtn, () => void switchFightSkip(SettingIds.digongFight));
  }

  /**
   * Waits out the fight and the notice of a defeat before it answers the walk. A missing or failed
   * answer gives 'back'. A reply with st of stop and an empty ob, for example, passes the fight
   * and #doMoveAfterFight and ends in 'go', while lose ends in 'stay'.
   */
  async #move(moves: string): Promise<WalkOn> {
    const answer = await this.applyFunc(ProtoType.PALACE_MOVE_REQ, moves);
    if (!answer?.ok) return 'back';
    const reply = answer.body;
    const { dr, st, rst } = reply;
    if (this.isShow() && dr === 1) {
      this.mapLayer.map.rebuild();
      this.refresh();
    }
    if (st === MapMoveSt.win) return this.#win(reply);
    if (st !== MapMoveSt.lose && st !== MapMoveSt.stop) return 'go';
    await playThenResult(rst, { skip: SettingIds.digongFight });
    // Only now, after the fight has been played, or a beaten guard would vanish from the map
    // before it.
    if (this.isShow()) this.mapLayer.updateRoads();
    if (st === MapMoveSt.stop) return this.#doMoveAfterFight(reply);
    if (this.isShow()) await showDefeat(this);
    // Done even if the map was closed meanwhile, so that a run which ended in defeat isn't taken
    // for one that goes on.
    if (!this.model.digongVo.index) this.model.digongVo.dvo = null;
    return 'stay';
  }

  /**
   * An index of 0 means that no layer follows, so the run ends and the rewards are shown by
   * themselves. Otherwise they go into the guide view.
   */
  #win({ ob = [] }: PalaceBody): WalkOn {
    const { digongVo } = this.model;
    if (!digongVo.index) this.#endRun();
    // The cost is checked last because that check may raise a toast, which a closed map must not
    // do.
    if (digongVo.index && this.isShow() && holdsLayerCost(digongVo))
      App.ViewManager.open(ViewConst.DiGongGuideView, ob);
    else services.showItems(ob);
    return 'stay';
  }

  /**
   * The form of ob picks the branch: items are shown and waited for, an empty list doesn't hold up
   * the walk, and a missing one leads to the result of a lost fight or to the buffs on offer.
   */
  async #doMoveAfterFight({ ob, rst, dvo }: PalaceBody): Promise<WalkOn> {
    if (!this.isShow()) {
      if (ob) services.showItems(ob);
      return 'stay';
    }
    this.mapLayer.updateHP();
    this.refresh();
    const fight = rst && { isSucceed: Number(rst.v) === 1, failText: trRich(DEFEAT) };
    const showResult = () => App.ViewManager.prompt(ViewConst.CommResultView, { ...fight, rewardList: ob });
    if (ob?.length) await showResult();
    else if (ob) {
      // Where there is nothing to look at, the walk goes on behind the result.
      if (!rst) void showResult();
      if (this.mapLayer.prevPosType === DiGongMapPosType.chest) toast(EMPTY_CHEST);
    } else {
      if (fight && !fight.isSucceed) await showResult();
      if (dvo?.sels?.length) await App.ViewManager.prompt(ViewConst.DiGongBuffSelectView, dvo.sels);
    }
    return 'go';
  }

  /** Holds the walk for buffs that were offered and not chosen, as when the connection was lost. */
  #offerLeftBuffs(): void {
    const buffs = this.model.digongVo.dvo?.sels;
    if (buffs?.length) this.mapLayer.map.walk.hold(chooseBuff(buffs));
  }

  /**
   * Button and closing share one end. #endRun leaves only while the map shows, so a second call
   * doesn't open the list again.
   */
  #tellNewWeek(): void {
    const end = () => this.#endRun();
    App.ViewManager.open(ViewConst.CommonTipView, {
      title: tr(NOTICE),
      contStr: trRich(NEW_WEEK),
      isLeftBtnShow: false,
      rightCallBack: end,
      closeCallBack: end,
      // A fight that ends by itself doesn't take the notice, and with it the run, along.
      about: this,
    });
    App.ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView)?.createTimerHandler(NOTICE_SECONDS);
  }

  /**
   * The run is dropped before the list opens, so the list finds none to return to.
   */
  #endRun(): void {
    this.model.digongVo.dvo = null;
    if (this.isShow()) this.#leave();
  }

  #leave(): void {
    this.closeSelf();
    App.ViewManager.open(ViewConst.DiGongView);
  }
}

/**
 * The choice itself isn't passed on here; it reaches the view as PALACE_SELBUFF_RES in
 * updateByModel.
 */
async function chooseBuff(offered: readonly number[]): Promise<WalkOn> {
  await App.ViewManager.prompt(ViewConst.DiGongBuffSelectView, offered);
  return 'stay';
}
