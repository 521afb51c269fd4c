/*
 * Ties the war map to the model: it opens the map layer, shows clock, points and team panel, and
 * turns the model's updates into calls on the layer. `updateByModel` sorts each update by its id,
 * applies what is specific to it and then asks for a `refresh`, which redraws whatever depends on
 * the own team. Replies and pushes can come in either order, so a flag remembers that the team
 * panel is still to be shown. Questions to the captain go through the layer's queue, one after
 * another.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { isFightWon } from '@/common/fight/playThenResult';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { FigureId } from '@/common/warmap/Figures';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { MCUtils } from '@/framework/effects/MCUtils';
import { formatByType } from '@/framework/helpers/durationText';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { WarfareConfig } from '../WarfareConfig';
import { WarfareConst, WarfareRankType } from '../WarfareConst';
import type { WarfareModel } from '../WarfareModel';
import {
  applyBatch,
  type BatchPush,
  type FightPush,
  type PlayerPush,
  type TeamPush,
  type WarfareBody,
} from '../warfareRecords';
import { WarfareMapLayer } from './WarfareMapLayer';

const POINTS = 11037;
const LOCK_CAMERA = 11041;
const KICKED = 11059;
const CAPTAIN_ONLY = 11069;
const NO_TEAM = 11072;
const LEAVE = 11080;
const PREPARING = 11082;
const APPLICATION = 11083;
const APPLICATION_TITLE = 11084;
const HAS_TEAM = 11085;
const FIGHTING = 11138;

/** What a fight's `state` says, and how many fills that takes. */
const OUTCOMES: Readonly<Record<number, readonly [textId: number, fills: number]>> = {
  1: [11091, 2],
  2: [11092, 1],
  3: [586, 0],
};

/** The map of the camp war with its clock, the camps' points and the own team. */
export class WarfareMapView extends skinned(BaseView<WarfareModel>, 'WarfareMapViewSkin') {
  readonly mapLayer = new WarfareMapLayer();
  /** The team panel is to show as soon as there is a team: the push that brings one may follow the reply. */
  #awaitsTeam = false;
  /** The team whose building is marked. */
  #markedTeam: FigureId | undefined;

  override open(): void {
    this.setResGp('release_warfare');
    super.open();
    this.fullDlg.setCloseHandler(() => void this.#leave());
    this.fullDlg.addHomeHeadIds([undefined, undefined, ItemIds.gold]);
    this.fullDlg.addHomeBottomIds(ViewConst.WarfareMapView);
    this.applyFunc(ProtoType.WARFARE_LOAD_RANK_REQ, WarfareRankType.camp);
    this.every(1000, () => this.#showClock());
    this.#showClock();
    // `#showClock` closes the view at once if the war is already over; the map must not be filled
    // then.
    if (!this.isShow()) return;
    this.#showCamps();
    this.mapLayer.open(WarfareConfig.getMapDict());
    this.own(() => this.mapLayer.close());
    this.own(() => App.ViewManager.close(ViewConst.WarfareDieTips));
    this.#showCameraLock();
    this.#showDeath(this.model.vo?.rcd);
    // Only a plain `false` brings up the guide; an undefined setting does not. The switch below is
    // sent before the guide opens, so that it counts as seen.
    if (services.hasSetting(SettingIds.WarfareFirst) !== false) return;
    this.#switch(SettingIds.WarfareFirst);
    App.ViewManager.open(ViewConst.WarfareGuideView);
  }

  override refresh(): void {
    const { vo, qy } = this.model;
    if (vo) this.teamInfo.updateView(vo);
    else this.teamInfo.visible = false;
    // The flag is used up here, so the panel opens once for a new team and later refreshes do not
    // reopen it after the player has closed it.
    if (vo && this.#awaitsTeam) {
      this.#awaitsTeam = false;
      this.teamInfo.visible = true;
    }
    // `updateRewardCd` restarts the countdown of every building, so it runs only when the team's
    // `uid` has changed and not on each refresh.
    if (vo?.uid !== this.#markedTeam) {
      this.#markedTeam = vo?.uid;
      this.mapLayer.updateRewardCd();
      // Only teams are dead for a while, and only they can pay for it.
      if (!vo) App.ViewManager.close(ViewConst.WarfareDieTips);
    }
    this.luckLb.textFlow = trRich(POINTS, qy);
    // The refusals are functions, so they look at the team when they are called and not as it was
    // at this refresh.
    this.teamBtn.setRefusal(() => (this.model.vo ? HAS_TEAM : undefined));
    this.teamInfoBtn.setRefusal(() => (this.model.vo ? undefined : NO_TEAM));
    this.returnBtn.setRefusal(() => (this.model.vo && !this.model.isCaptain() ? CAPTAIN_ONLY : undefined));
    MCUtils.getInstance().setLight(this.teamBtn, !vo);
  }

  override updateByModel(model: BaseModel, id?: number, told?: unknown): void {
    // An update from another model only has the camera setting read again; the war display stays
    // as it is.
    if (model !== this.model) {
      this.#showCameraLock();
      return;
    }
    // The ranking of single players is not shown here, so its reply does not even cause a refresh.
    if (id === ProtoType.WARFARE_LOAD_RANK_RES && told === WarfareRankType.person) return;
    const layer = this.mapLayer;
    switch (id) {
      case ProtoType.WARFARE_LOAD_RANK_RES:
      case ProtoType.WARFARE_SCORE_PUSH:
        this.#showCamps();
        break;
      case ProtoType.WARFARE_RESOURCE_PUSH: {
        const { dot } = told as WarfareBody;
        this.#showCamps();
        if (dot) layer.updateDotPush(dot);
        break;
      }
      case ProtoType.WARFARE_MOVE_RES:
        // A plain move leaves the flag alone; only a reply that carries a truthy `told` announces
        // a team.
        if (told) this.#awaitsTeam = true;
        break;
      case ProtoType.WARFARE_CREATE_RES:
      case ProtoType.WARFARE_JOIN_RES:
        this.#awaitsTeam = true;
        break;
      case ProtoType.WARFARE_REWARD_PUSH:
        layer.updateRewardCd();
        break;
      case ProtoType.WARFARE_FIGHT_PUSH:
        this.#showFight(told as FightPush);
        break;
      case ProtoType.WARFARE_PLAYER_PUSH:
        // The layer looks the figure up in the model's `roleObj`, so the model must have taken in
        // the push before this call.
        layer.updatePlayerPush(told as PlayerPush);
        break;
      case ProtoType.WARFARE_TEAM_PUSH:
        this.#updateTeam(told as TeamPush);
        break;
      case WarfareConst.WARFARE_SET_BUILD_DETAIL:
        layer.setBuildDetaild(told as FigureId);
        break;
      case ProtoType.WARFARE_BATCH_PUSH:
        // A batch is taken apart into the same calls that single pushes use, so both leave the map
        // in the same state.
        applyBatch(told as BatchPush, this.model.getAid(), {
          player: (push) => layer.updatePlayerPush(push),
          team: (push) => this.#updateTeam(push),
          remove: (key) => layer.roleMgr.remove(key),
        });
    }
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.mapLayer.layInto(this.fullDlg);
    this.tap(this.infoBtn, () => this.#unfold(true));
    this.tap(this.retractBtn, () => this.#unfold(false));
    // The tap only sends the request. The camera changes when the settings model reports back
    // through `updateByModel`.
    this.tap(this.skipBtn, () => this.#switch(SettingIds.warfareCamera));
    this.tap(this.returnBtn, () => void this.mapLayer.goHome(this.model.getJiDiDotVo()));
    this.tap(this.teamInfoBtn, () => {
      this.teamInfo.visible = true;
    });
    this.tap(this.teamBtn, () => App.ViewManager.open(ViewConst.WarfareTeamView));
  }

  #unfold(showsDetails: boolean): void {
    this.tedailGp.visible = showsDetails;
    this.timeGp.visible = !showsDetails;
  }

  #switch(option: string): void {
    this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, option);
  }

  #showCameraLock(): void {
    const isShow = Boolean(services.hasSetting(SettingIds.warfareCamera));
    this.skipBtn.data = { text: trRich(LOCK_CAMERA), isShow };
    this.mapLayer.setTouch(isShow);
  }

  #showCamps(): void {
    [this.item0, this.item1, this.item2].forEach((item, index) => {
      // Camps are numbered from 1, so `item0` shows camp 1. A camp without a rank entry shows 0
      // points.
      item.data = { type: index + 1, value: this.model.getCampRankVo(index + 1)?.qy ?? 0 };
    });
  }

  /** The preparation, then the war; the screen closes with its last second. */
  #showClock(): void {
    const ready = this.model.getReadyTime();
    // One second is held back: with 61 seconds of war left the label shows 60, and at 1 left the
    // view closes. The preparation never closes it.
    const left = (ready || this.model.getGameTime()) - 1;
    if (!ready && left <= 0) this.closeSelf();
    else this.timeLb.textFlow = trRich(ready ? PREPARING : FIGHTING, formatByType(left * 1000, 3));
  }

  #showFight({ rst, ob, aid, state = 0, fills = [] }: FightPush): void {
    const tell = () => {
      const [textId, needed = 0] = OUTCOMES[state] ?? [];
      // An outcome is told only when it has all its fills: state 1 needs two, so with a single one
      // nothing appears. A state outside the table is silent as well.
      if (textId && fills.length >= needed) toast(textId, ...fills.slice(0, needed));
    };
    if (!rst) {
      tell();
      return;
    }
    // This comes before the replay, so that a move home that is reported while the fight still
    // plays is already a jump after a defeat.
    this.mapLayer.updateFightState(isFightWon(rst));
    services.playFight(rst, () => {
      // The items are shown only to the player they belong to; without an `aid` they count as his
      // own. The outcome waits for the end of the replay.
      if (ob && (aid ?? this.model.getAid()) === this.model.getAid()) services.showItems(ob);
      tell();
    });
  }

  #updateTeam(push: TeamPush): void {
    this.mapLayer.updateTeamPush(push);
    // Without an update both ids can be undefined and equal, and then the check of `rcd` keeps the
    // death view untouched. An `rcd` of 0 does go through and closes it.
    const { uid, rcd } = push.update ?? {};
    // A death of which the news say nothing goes on.
    if (uid === this.model.vo?.uid && rcd !== undefined) this.#showDeath(rcd);
    if (push.isKick) toast(KICKED);
    if (push.apply) this.#judge(push.apply);
  }

  #showDeath(seconds = 0): void {
    if (seconds > 0) App.ViewManager.open(ViewConst.WarfareDieTips, seconds);
    else App.ViewManager.close(ViewConst.WarfareDieTips);
  }

  #judge({ aid, uid, cd }: NonNullable<TeamPush['apply']>): void {
    // The countdown is made when the application arrives, not when its question appears, so time
    // spent in the queue counts: of 30 seconds, 20 remain after a wait of 10.
    const time = new Countdown(cd);
    // Gives back a callback, so nothing is sent until a button or the prompt calls it.
    const answer = (agrees: boolean) => () => this.applyFunc(ProtoType.WARFARE_APPLY_JUDGE_REQ, uid, agrees);
    this.mapLayer.questions.add(() => {
      const answered = App.ViewManager.prompt(ViewConst.CommonTipView, {
        title: tr(APPLICATION_TITLE),
        contStr: trRich(APPLICATION, this.model.getTeamName(aid)),
        leftCallBack: answer(false),
        rightCallBack: answer(true),
        // The team may lie dead meanwhile, and revive.
        about: this,
      });
      const question = App.ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView);
      question?.createTimerHandler(time.seconds());
      return answered;
    });
  }

  async #leave(): Promise<void> {
    const leaves = await confirm({ contStr: trRich(LEAVE) });
    if (!leaves) return;
    // The team is dropped locally without waiting for the reply to the request. Declining the
    // question leaves everything as it was.
    this.model.vo = undefined;
    this.applyFunc(ProtoType.WARFARE_LEAVE_REQ);
    this.closeSelf();
  }
}
