/*
 * Runs the screen on which the player walks through one chapter: it opens the map layer in its
 * dialog, sends walks and answers about secrets to the server, and tells the walk how to go on.
 * Each reply to such a request passes through showAnswer, which may rebuild the map, close the
 * view, replay a fight or show rewards before it lets the walk continue. Open secrets are read
 * from the model's current run and asked about one at a time. Changes of the model also arrive in
 * updateByModel, which leaves replies to a busy walk alone.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { DEFEAT, playThenResult } from '@/common/fight/playThenResult';
import { GameUtils } from '@/common/GameUtils';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { MapPosType } from '@/common/map/MapPosType';
import { EMPTY_CHEST, showDefeat } from '@/common/map/MoveReply';
import type { WalkOn } from '@/common/map/WalkRules';
import { openHelp } from '@/common/popup/help/openHelp';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { Answer } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { SoundConst } from '@/framework/sound/SoundConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { switchFightSkip } from '@/game/module/adventure/shared/switchFightSkip';
import { FunctionID } from '@/platform/FunctionID';
import { DragonConfig } from './DragonConfig';
import { DragonMapLayer, type MapScreen } from './DragonMapLayer';
import type { DragonBody, DragonModel } from './DragonModel';

const STEP_COST = 202;
const SKIP_FIGHTS = 203;
const ACCEPT = 217;
const DARE = 218;
const DECLINE = 219;
const NOTICE_TITLE = 222;
const NOTICE = 223;
const HELP = 9235;
const TREASURE_BURIED = 9262;

/** The replies to a walk and to a secret. */
const ANSWERS: readonly unknown[] = [ProtoType.DRAGON_MOVE_RES, ProtoType.DRAGON_SECRET_RES];

/** The run through a chapter: its map, and what the server says to each stop on it. */
export class DragonMapView extends skinned(BaseView<DragonModel>, 'DragonMapViewSkin') implements MapScreen {
  mapLayer!: DragonMapLayer;
  #chapterId = 0;
  /**
   * True from the moment a question is put until its answer has been dealt with, so that a reload
   * or a second reply can't ask about the same secret twice.
   */
  #asksSecret = false;

  override open(chapterId: number): void {
    this.setResGp('release_dragonMap', 'release_map');
    super.open(chapterId);
    this.#chapterId = chapterId;
    const { nameimg = '', cost } = DragonConfig.getDragonDataById(chapterId) ?? {};
    this.fullDlg.titleImgStr = nameimg;
    this.costLb.textFlow = trRich(STEP_COST, cost, ItemConfig.getItemName(ItemIds.food));
    this.autoTipLb.visible = !AvatarUtil.getIsLvEnough(DragonConfig.soulOut.value('bodyOpen') ?? 0);
    this.jumpBtn.visible =
      !GameUtils.getIsHideInWexin() && !services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER);
    this.firstGp.visible = !this.model.isGetFirstWard(chapterId);
    this.firstRow.show(this.model.getFirstWard(chapterId));
    this.playMusic(SoundConst.fight1);

    this.mapLayer = new DragonMapLayer(this, chapterId);
    const { map } = this.mapLayer;
    map.open(this.fullDlg);
    // Once a run has ended, the model holds none, so the walk is stopped only while this chapter's
    // run is still there. The map leaves the dialog in either case.
    this.own(() => {
      // What he has picked up on the way has flown up already.
      if (this.model.curDragon?.id === chapterId) map.walk.stop();
      map.removeFromParent();
    });
    // Has to come after mapLayer is set, since it holds that layer's walk.
    this.#offerOpenSecret();
  }

  override refresh(): void {
    this.jumpBtn.data = { isShow: services.hasSetting(SettingIds.autoFight), text: trRich(SKIP_FIGHTS) };
    this.itemMap.show(this.model.curDragon?.tre?.tid);
  }

  override updateByModel(model: BaseModel, changeId?: number): void {
    this.refreshSoon();
    if (model !== this.model) return;
    if (changeId === ProtoType.DRAGON_LOAD_RES) this.#reload();
    else if (ANSWERS.includes(changeId) && !this.mapLayer.map.walk.hasTasks) this.#reload();
    else if (changeId === ProtoType.DRAGON_TREUSE_RES) toast(TREASURE_BURIED);
  }

  requestMove(moves: string): Promise<Answer> | null {
    return this.applyFunc(ProtoType.DRAGON_MOVE_REQ, moves);
  }

  updateFood(): void {
    this.fullDlg.updateHomeHead();
  }

  /** Shows what came of a move or of the answer to a secret. */
  async showAnswer(request: Promise<Answer | null>): Promise<WalkOn> {
    const answer = await request;
    // Nothing of the body is read when the answer is missing or refused; the marker goes back
    // instead.
    if (!answer?.ok) return 'back';
    const reply: DragonBody = answer.body;
    const { dr, st, rst } = reply;
    if (this.isShow() && dr === 1) this.mapLayer.map.rebuild();
    if (st === MapMoveSt.win || st === MapMoveSt.run) this.closeSelf();
    // Only lose and stop go on to the replay. Any other state ends here, with 'go' or, where dr is
    // 1, with whatever the question about a secret brings.
    if (st !== MapMoveSt.lose && st !== MapMoveSt.stop) return dr === 1 ? this.#offerSecret() : 'go';

    const background = DragonConfig.getDragonDataById(this.#chapterId)?.bgfighting;
    await playThenResult(rst, { background, skip: SettingIds.autoFight });
    // The player may have closed the map during the replay. His rewards are shown all the same,
    // but nothing below may touch the closed map.
    if (!this.isShow()) {
      if (reply.ob) services.showItems(reply.ob);
      return 'stay';
    }
    this.mapLayer.updateRoads();
    return st === MapMoveSt.lose ? showDefeat(this) : this.#doMoveAfterFight(reply);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.food]);
    this.itemMap.mayDig = () => this.#rests();
    this.tap(this.jumpBtn, () => void switchFightSkip(SettingIds.autoFight));
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.bagBtn, () => {
      App.ControllerManager.getControllerModel(ControllerConst.Pack).isTreasure = true;
      App.ViewManager.open(ViewConst.PackView);
    });
  }

  /**
   * The server digs where it knows the player, and hears of a walk only at its end. Who digs on his way therefore stops
   * on the next cell, as at a tap on the map.
   */
  #rests(): boolean {
    const { walk } = this.mapLayer.map;
    // The state is read again right after the release, so a tap in the middle of a step gives
    // false and doesn't dig. The player taps once more when the marker rests.
    if (walk.state === 'walking') walk.release();
    return walk.state === 'idle';
  }

  async #doMoveAfterFight({ ob, rst, su }: DragonBody): Promise<WalkOn> {
    // Without a reward list there is no result to show. The notice comes only for su 2 with no
    // open secret, and the walk waits until it is closed.
    if (!ob) {
      if (su !== 2 || this.model.curDragon?.sts?.length) return this.#offerSecret();
      await App.ViewManager.prompt(ViewConst.CommonTipView, {
        title: tr(NOTICE_TITLE),
        contStr: trRich(NOTICE),
      });
      return 'go';
    }
    // Without a fight rst is missing and the spread adds nothing, so the result shows rewards
    // alone. Both 1 and '1' count as a success.
    const fight = rst && { isSucceed: Number(rst.v) === 1, failText: trRich(DEFEAT) };
    const result = App.ViewManager.prompt(ViewConst.CommResultView, { ...fight, rewardList: ob });
    // The walk gets its word only after the result has closed and the next secret, if there is
    // one, has been answered.
    if (ob.length) return result.then(() => this.#offerSecret());
    // Where there is nothing to look at, the walk goes on behind the result.
    if (this.mapLayer.prevPosType === MapPosType.chest) toast(EMPTY_CHEST);
    // The walk already has its 'go' by then, so a secret can't be part of the returned word; it
    // has to hold the walk anew.
    void result.then(() => this.#offerOpenSecret());
    return 'go';
  }

  #reload(): void {
    // A run that has ended or belongs to another chapter can't be drawn on this map, so the view
    // closes before the rebuild.
    if (this.model.curDragon?.id !== this.#chapterId) {
      this.closeSelf();
      return;
    }
    this.mapLayer.map.rebuild();
    this.#offerOpenSecret();
  }

  /** Holds the walk for a secret that the player has left open. */
  #offerOpenSecret(): void {
    if (this.model.curDragon?.sts?.length) this.mapLayer.map.walk.hold(this.#offerSecret());
  }

  /** Asks about the first secret that waits, if one does. */
  async #offerSecret(): Promise<WalkOn> {
    const secret = DragonConfig.des.get(this.model.curDragon?.sts?.[0]);
    if (!secret || this.#asksSecret || !this.isShow()) return 'go';
    this.#asksSecret = true;
    const accepts = await confirm({
      title: secret.name,
      contStr: new Rich(secret.des),
      rightBtnStr: tr(Number(secret.type) === 1 ? ACCEPT : DARE),
      leftBtnStr: tr(DECLINE),
      about: this,
    });
    // This method and showAnswer call each other until no secret waits: if sts holds two and the
    // reply to the first has dr 1, the question about the second follows at once.
    return this.showAnswer(this.#answerSecret(accepts));
  }

  /** It stays open for the next visit when the map was closed under the question. */
  async #answerSecret(accepts: boolean): Promise<Answer | null> {
    const answer = this.isShow() ? await this.applyFunc(ProtoType.DRAGON_SECRET_REQ, accepts ? 1 : 0) : null;
    // Cleared only after the reply, so that no second question comes up meanwhile, but before
    // showAnswer reads it, so that the next secret can be asked about.
    this.#asksSecret = false;
    return answer;
  }
}
