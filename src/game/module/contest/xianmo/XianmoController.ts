/*
 * Ties the battle's messages to its model and screens, and files the ways into the battle with the
 * rest of the game. The constructor registers the views, then the requests, the pushes and the
 * entries. Replies and pushes are written into one model, and the map is told afterwards, so its
 * handlers can read the new state from there. The player's own walk is announced like a push,
 * which lets one handler move his figure and those of others. The entries ask the model anew
 * whenever they are used, since the phase and its countdowns change during the battle.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { chatChannels, contestChats, linkGuards } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { leaveGuards } from '@/common/frame/homeBars';
import { gates, isOpen } from '@/common/gates';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import type { GridPos } from '@/common/map/GridPos';
import { timedModes } from '@/common/timedModes';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { Sendable, SentWith } from '@/framework/module/functionTypes';
import { LayerManager } from '@/framework/view/layers';
import { XianmoAttackPanel } from './map/XianmoAttackPanel';
import { XianmoMainView } from './map/XianmoMainView';
import { XianmoSmallInfoRenderer } from './map/XianmoSmallInfoRenderer';
import { XianmoSmallMapItem } from './map/XianmoSmallMapItem';
import { XianmoStronghold } from './map/XianmoStronghold';
import { XianmoFinalView } from './results/XianmoFinalView';
import { XianmoFirstThreeItem } from './results/XianmoFirstThreeItem';
import { XianmoFirstThreeView } from './results/XianmoFirstThreeView';
import { XianmoPlotView } from './results/XianmoPlotView';
import { XianmoRankRenderer } from './results/XianmoRankRenderer';
import { XianmoRankView } from './results/XianmoRankView';
import { XianmoResultScrollerItem } from './results/XianmoResultScrollerItem';
import { showResultGains, XianmoResultView } from './results/XianmoResultView';
import { XianmoRewardView } from './results/XianmoRewardView';
import { XianmoConfig } from './XianmoConfig';
import { XianmoConst } from './XianmoConst';
import { XianmoModel } from './XianmoModel';
import { XianmoUtils } from './XianmoUtils';
import type { FightResult, XianmoBody } from './xianmoRecords';

registerComponents('xianmo', {
  XianmoAttackPanel,
  XianmoFirstThreeItem,
  XianmoRankRenderer,
  XianmoResultScrollerItem,
  XianmoSmallInfoRenderer,
  XianmoSmallMapItem,
  XianmoStronghold,
});

const RULES = 12844;

/** Immortals and demons walk one map, fight, gather and hold its strongholds while it is open. */
export class XianmoController extends BaseController<XianmoModel> {
  constructor() {
    super(ControllerConst.Xianmo, new XianmoModel());
    this.views(LayerManager.UI_Main, { XianmoMainView });
    this.views(LayerManager.UI_Popup, {
      XianmoRewardView,
      XianmoRankView,
      XianmoFinalView,
      XianmoFirstThreeView,
      XianmoPlotView,
      XianmoResultView,
    });
    this.#fileRequests();
    this.#filePushes();
    this.#fileEntries();
    contestChats.set(ViewConst.XianmoMainView, [ChannelType.xianmo, false, ViewConst.XianmoMainView]);
  }

  /** What is kept of the battle is old when the connection is back. */
  override onReset(): void {
    // Only the flag falls here; the data stay until the next entry clears them. With the flag
    // down, `sendEnterGame` asks the server again instead of reopening the map on old data.
    this.model.updateInGame(false);
  }

  #fileRequests(): void {
    // For orders whose reply is neither kept nor announced: what they bring about arrives in
    // pushes.
    const byPush = { merge: false, notify: false } as const;
    this.requests<XianmoBody>({
      FAIRYWAR_LOADSTATE_REQ: { load: '仙魔战场数据完成', notify: false },
      FAIRYWAR_ENTER_REQ: {
        merge: (body) => {
          // The order counts. `clear` empties the roles, points and standings but keeps the phase
          // and its countdowns, then the reply fills the map, and only then is `isOpen` read.
          // Clearing last would wipe what has just arrived.
          this.model.clear();
          this.model.updateData(body);
          // For who hears of it late, or elsewhere, the map stays shut, but the next tap leads onto it.
          this.model.updateInGame(this.model.data.isOpen);
        },
      },
      FAIRYWAR_QUIT_REQ: {
        merge: (body) => {
          // Takes `pcd`, the wait before the next entry, from the reply. It outlives the `clear`
          // below because `clearMap` carries the countdowns over.
          this.model.updateEnterOrQuit(body);
          this.model.updateInGame(false);
          this.model.clear();
        },
        close: ViewConst.XianmoMainView,
      },
      FAIRYWAR_LOAKRANK_REQ: { merge: (body) => this.model.updateRankData(body) },
      FAIRYWAR_LOADCOUNTRYRANK_REQ: { merge: (body) => this.model.updateCampData(body) },
      FAIRYWAR_MOVE_REQ: {
        // What follows the walk belongs to this one: the player may have asked for another before the reply.
        body: ({ x, y }: GridPos, _pointId?: number, _attacksBoss?: boolean): GridPos => ({ x, y }),
        // The second parameter holds the arguments of this very request. Gathering at point 7
        // sends `[cell, 7]`, which plans 7 and no boss; an attack from afar sends `[cell,
        // undefined, true]`; a plain walk sends the cell alone and so wipes an older plan. It must
        // be stored before the map is told, because the walk picks its final state from it.
        merge: (body, [, pointId, attacksBoss]: [GridPos, number?, boolean?]) => {
          this.model.planEndMove(pointId, attacksBoss);
          this.model.updateRoleMove(body);
        },
        notifyAs: ProtoType.FAIRYWAR_MOVE_PUSH,
        // Adds the player's own id, which the reply may lack: the map finds the figure to move by
        // `i`.
        notify: ({ p }) => [{ i: this.model.me?.aid, p }],
      },
      FAIRYWAR_COLLECTION_REQ: {
        body: (id: number) => ({ id }),
        // Also notes the gain: with 30 points before and 45 in the reply, `addedIntegral` is 15 by
        // the time `ADD_INTEGRAL` is announced.
        merge: (body) => this.model.updateIntegral(body),
        notifyAs: XianmoConst.ADD_INTEGRAL,
      },
      FAIRYWAR_ATKPVP_REQ: {
        ...byPush,
        body: (
          target: number | undefined,
          x: number | undefined,
          y: number | undefined,
          tx: number | undefined,
          ty: number | undefined,
        ) => ({ target, x, y, tx, ty }),
      },
      FAIRYWAR_ATKBOSS_REQ: byPush,
      FAIRYWAR_FOLLOWUP_REQ: { ...byPush, body: (target: number | undefined) => ({ target }) },
      FAIRYWAR_STARTCOLLECTION_REQ: { ...byPush, body: (id: number | undefined) => ({ id }) },
    });
    // These are orders by which the player decides what to do next, so open attack buttons have
    // served their turn. The report of a finished gathering is left out on purpose of this list's
    // rule: it goes out by itself when the bar ends, and would shut a panel he is just using.
    this.#hidePanelAt(ProtoType.FAIRYWAR_ATKPVP_REQ);
    this.#hidePanelAt(ProtoType.FAIRYWAR_ATKBOSS_REQ);
    this.#hidePanelAt(ProtoType.FAIRYWAR_MOVE_REQ);
    this.#hidePanelAt(ProtoType.FAIRYWAR_FOLLOWUP_REQ);
    this.#hidePanelAt(ProtoType.FAIRYWAR_STARTCOLLECTION_REQ);
  }

  /**
   * Files a function under the request's own id that sends the order and then hides the attack
   * buttons. The answer of `send` is handed back, so callers can still use it.
   */
  #hidePanelAt<Id extends number>(request: Sendable<Id>): void {
    this.registerFunc(request, (...args: SentWith<Id>) => {
      // Goes through `send`, since applying the request's id here would lead back into this same
      // function.
      const answer = this.send<Id>(request, ...args);
      this.model.notify(XianmoConst.HIDE_ATK_PANEL);
      return answer;
    });
  }

  #filePushes(): void {
    const tellPoints = () => this.model.notify(XianmoConst.ADD_INTEGRAL);
    // Carries the old phase from `merge` to `after` of the same push. Going from fighting (2) to
    // closed (0) with `cls` in the body shows the end; going from preparing (1) to closed doesn't.
    let phaseBefore: number | undefined;
    this.pushes<XianmoBody>(
      {
        FAIRYWAR_PUSH: {
          merge: (body) => {
            // Must be read before `updateData`, which overwrites it.
            phaseBefore = this.model.data.s;
            this.model.updateData(body);
          },
          after: (body) => XianmoUtils.gameover(phaseBefore, body),
        },
        FAIRYWAR_ENTERORQUIT_PUSH: { merge: (body) => this.model.updateEnterOrQuit(body) },
        FAIRYWAR_ATK_PUSH: {
          merge: (body) => this.model.updateAtk(body),
          after: ({ res }) => showMissedGains(res),
        },
        FAIRYWAR_MOVE_PUSH: { merge: (body) => this.model.updateRoleMove(body, false) },
        FAIRYWAR_FOLLOW_PUSH: { merge: (body) => this.model.updateFollowUp(body) },
        FAIRYWAR_COLLECTION_PUSH: {
          // One push may tell of gatherings begun and ended. Beginnings go first, so a point named
          // in both lists ends up gone together with its gathering; the other way round,
          // `addCollecting` would leave a gathering at a point that is off the map.
          merge: (body) => {
            this.model.updateStartColl(body);
            this.model.updateColl(body);
          },
        },
        FAIRYWAR_COLLECTION_REFRESH_PUSH: { merge: (body) => this.model.updateCollRefresh(body) },
        FAIRYWAR_POINT_REFRESH_PUSH: {
          merge: (body) => this.model.updatePointRefresh(body),
          after: tellPoints,
        },
        FAIRYWAR_RST_PUSH: {
          // Each call takes only its own fields: the first the boss and the buffs, the second the
          // points, the place and the standings.
          merge: (body) => {
            this.model.updateDef(body);
            this.model.updateIntegral(body);
          },
          after: ({ def }) => {
            tellPoints();
            showMissedGains(def);
          },
        },
        FAIRYWAR_CREATEBOSS_PUSH: { merge: (body) => this.model.updateBossInfo(body) },
      },
      { notify: (body) => [body] },
    );
  }

  #fileEntries(): void {
    // Read once, so the config must be able to answer before the controller is constructed.
    const level = XianmoConfig.getInitNumber('openLv');
    const day = XianmoConfig.getInitNumber('openDay');
    const enter = () => {
      if (!isOpen(ViewConst.XianmoMainView, true)) return;
      // While the battle is closed the other branch opens nothing: it shows a toast if the phase
      // is 0, and stays silent if no phase has been loaded yet.
      if (this.model.data.isOpen) XianmoUtils.sendEnterGame();
      else XianmoUtils.openXianmoMainView();
    };
    gates.set(ViewConst.XianmoMainView, { level, day });
    playCards.set(PlayId.XianmoBattle, {
      level,
      day,
      enter: XianmoUtils.sendEnterGame,
      help: [RULES],
      rank: { picture: 'hw_btn_pm_png', open: () => App.ViewManager.open(ViewConst.XianmoRankView) },
      openRewards: () => App.ViewManager.open(ViewConst.XianmoRewardView),
      cooldown: () => this.model.data.pcd.left(),
    });
    timedModes.set(ActivityIds.XIANMO, {
      picture: 'hd_btn_xmdz_png',
      // Follows the phase: `ocd` while closed, `rcd` while preparing, `ecd` while fighting. That
      // is why a function is filed and not the countdown itself.
      opensIn: () => this.model.data.currTime.seconds(),
      closesIn: () => this.model.data.ecd.seconds(),
      // Offered during the battle and while the time to its opening runs; closed with nothing left
      // on `ocd`, it isn't.
      isOffered: () => this.model.data.isOpen || this.model.data.ocd.left() > 0,
      // True for a player who has left the map but not the battle. `sendEnterGame` then reopens
      // the map without another request.
      awaitsReturn: () => this.model.isInGame,
      enter,
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.XianmoView, enter);
    // Handed over bare, as `sendEnterGame` is above. This works because these static methods name
    // `XianmoUtils` and don't use `this`; keep it so.
    leaveGuards.add(XianmoUtils.tabClickHandle);
    linkGuards.set(ViewMapingIndex.XianmoView, XianmoUtils.tabClickHandle);
    chatChannels.set(ChannelType.xianmo, {
      beside: { viewId: ViewConst.XianmoMainView, channels: [ChannelType.xianmoCamp] },
    });
  }
}

/** The map shows how a fight has ended. Who has closed it but stays in the battle still sees what he gained. */
function showMissedGains(result: FightResult | undefined): void {
  // With the map open, the result of an attack reaches the player through `doAfterFightRst`, so
  // showing it here too would double it.
  if (result && !App.ViewManager.isOpen(ViewConst.XianmoMainView)) showResultGains(result);
}
