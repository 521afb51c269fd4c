/*
 * Connects the tower's messages, screens and home screen entries to its model. Replies and pushes
 * share one default row that merges the body into the model, and rows that need more override
 * parts of it. A body with a new opening time restarts the timers, which announce the tower and
 * then ask for its state. The model's isLoadData says whether the player is inside: the load reply
 * sets it, and a reset, a quit or the closing of the tower clears it.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { chatChannels } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { gates, passes } from '@/common/gates';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { timedModes } from '@/common/timedModes';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { ModuleScope } from '@/framework/module/ModuleScope';
import type { ReplyRow, RequestRow } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { ClimbRankRoleItem } from '@/game/module/contest/shared/ClimbRankRoleItem';
import { ClimbConfig } from './ClimbConfig';
import { ClimbDayRankAwardView } from './ClimbDayRankAwardView';
import { ClimbMainView } from './ClimbMainView';
import { type ClimbBody, ClimbModel } from './ClimbModel';
import { ClimbScoreRankAwardView } from './ClimbScoreRankAwardView';
import { ClimbWeekRankAwardView } from './ClimbWeekRankAwardView';
import { ClimbWeekRankView } from './ClimbWeekRankView';
import { getFightRes } from './fightText';
import { ScoreShowView } from './ScoreShowView';

registerComponents('contest', { ClimbRankRoleItem });

const NOT_OPEN = 3336;
const WAIT_TO_ENTER = 10700;

/** Players of several servers fight their way up a tower while it is open. */
export class ClimbController extends BaseController<ClimbModel> {
  readonly #timers = new ModuleScope();

  constructor() {
    super(ControllerConst.Climb, new ClimbModel());
    this.views(LayerManager.UI_Main, {
      ClimbMainView,
      ClimbWeekRankView,
      ClimbWeekRankAwardView,
      ClimbDayRankAwardView,
      ScoreShowView,
      ClimbScoreRankAwardView,
    });
    const common: ReplyRow<ClimbBody> = {
      merge: (body) => this.#take(body),
      notify: (body) => [body],
      // The floor replays a fight and then shows its gains. Without that the player still sees what he gained.
      gains: ({ fr, ob }) => fr && !isOnFloor() && ob,
    };
    const fight: RequestRow<ClimbBody> = {
      oneAtATime: 'fight',
      // With the floor's screen open the map layer replays the report itself, so this gives one
      // only when that screen is closed.
      replay: ({ fr }) => !isOnFloor() && fr,
      outcome: ({ fr, pa = 0 }, _args, { isLate }) => {
        // The toast is for a late reply that reaches the player off the floor; pa counts as 0 when
        // the body names no points.
        if (fr && isLate && !isOnFloor()) services.toast(getFightRes(fr, pa, this.model.f).str);
      },
    };
    this.requests<ClimbBody>(
      {
        CLIMB_STATE_REQ: { load: '加载Climb数据完成', after: () => this.#followState() },
        CLIMB_LOAD_REQ: {
          merge: (body) => {
            // Set before the body is merged, because updateData clears the flag again when the
            // body says that s is 0 or -1.
            this.model.isLoadData = true;
            this.#take(body);
          },
        },
        CLIMB_MOVE_REQ: { body: (ex: number, ey: number) => ({ ex, ey }) },
        CLIMB_REFRESH_REQ: {
          body: (x: number, y: number) => ({ x, y }),
          merge: (body, [ex, ey]: [number?, number?]) => {
            this.#take(body);
            // The cell comes from the request's own arguments and is written after the merge, so
            // an older position of the player in the body can't override it.
            this.model.updataRolePos({ id: AvatarUtil.getAid(), ex, ey });
          },
        },
        // The first fight may lead to another floor, and its replay would be cut short by the second.
        CLIMB_ATKNPC_REQ: { ...fight, body: (npcUid: number | undefined) => ({ npcUid }) },
        CLIMB_ATKAVA_REQ: { ...fight, body: (target: number) => ({ target }) },
        CLIMB_POINTREWARD_REQ: { body: (goal: number) => ({ goal }), gains: 'ob' },
        CLIMB_UNLOCKBOX_REQ: {},
        CLIMB_RANK_REQ: { body: (size: number, type: number) => ({ page: 1, size, type }), latest: true },
        CLIMB_QUIT_REQ: { merge: (body) => this.#takeEnd(body), close: ViewConst.ClimbMainView },
      },
      common,
    );
    this.pushes<ClimbBody>(
      {
        CLIMB_STATE_PUSH: { after: () => this.#followState() },
        CLIMB_PUSH: {},
        CLIMB_MOVE_PUSH: {
          merge: (body) => {
            this.#take(body);
            // Runs after the merge, so that a player whom the same body brings in is already
            // known. An unknown id changes nothing.
            this.model.updataRolePos(body);
          },
        },
        CLIMB_BOXREWRAD_PUSH: { gains: 'ob' },
        CLIMB_CLOSE_PUSH: { merge: (body) => this.#takeEnd(body), close: ViewConst.ClimbMainView },
        CLIMB_SYSNOTICE_PUSH: { merge: (body) => this.model.pushChatData(body), notify: false },
      },
      { ...common, checked: true },
    );
    this.#fileEntries();
  }

  override onReset(): void {
    this.#timers.begin();
    // Makes the main screen request the floor again instead of building it from what the model
    // still holds.
    this.model.isLoadData = false;
  }

  /** Lets the home screen know when the tower is to be announced, and asks for its state when it is due. */
  startTimer(): void {
    this.#timers.begin();
    const left = this.model.s === 1 ? 0 : this.model.scd.left();
    // In milliseconds, as left is. With 1000 seconds to go and an advTime of 10 this is 1000000 -
    // 600000 = 400000, so the notice comes after 400 seconds and the request after 1000. With 500
    // seconds to go it is negative, and only the request is set up.
    const unannounced = left - this.#announcedFor * 1000;
    if (unannounced > 0)
      this.#timers.every(unannounced, () => this.model.notify(ProtoType.CLIMB_STATE_PUSH), 1);
    if (left > 0) this.#timers.every(left, () => void this.send(ProtoType.CLIMB_STATE_REQ), 1);
  }

  /** The seconds before the opening from which the home screen shows the tower. */
  get #announcedFor(): number {
    return 60 * ClimbConfig.getInitNumber('advTime');
  }

  #take(body: ClimbBody): void {
    this.model.updateData(body);
    // A body without scd leaves the timers as they are. The merge has to come first, since
    // startTimer reads the countdown from the model.
    if (body.scd !== undefined) this.startTimer();
  }

  #takeEnd(body: ClimbBody): void {
    this.#take(body);
    // updateData clears the flag only when s is 0 or -1, and the body of a quit need not say so.
    this.model.isLoadData = false;
    App.ViewManager.close(ViewConst.PlayCollView);
  }

  /** A screen that is open without its floor, as after a lost connection, loads it again or closes. */
  #followState(): void {
    if (this.model.isLoadData || !isOnFloor()) return;
    if (this.model.s === 1) App.ViewManager.open(ViewConst.ClimbMainView);
    else App.ViewManager.close(ViewConst.ClimbMainView);
  }

  /**
   * Enters the tower in the shared tables of gates, cards, timed modes and chat channels. Level
   * and day are read from the config once, here, while the callbacks read the model whenever they
   * are asked and so follow its changes.
   */
  #fileEntries(): void {
    const level = ClimbConfig.getInitNumber('lvLimit');
    const day = ClimbConfig.getInitNumber('serverDate');
    gates.set(ViewConst.ClimbMainView, {
      level,
      day,
      tellsAll: true,
      // Being closed goes before having to wait: a closed tower gives NOT_OPEN even while ncd
      // still runs.
      obstacle: () => (this.model.s !== 1 ? NOT_OPEN : this.model.getNcd() > 0 ? WAIT_TO_ENTER : undefined),
    });
    playCards.set(PlayId.Climb, {
      level,
      enter: () => AvatarUtil.isClimbOpen(),
      rank: { picture: 'com_btn_zpm_png', open: () => App.ViewManager.open(ViewConst.ClimbWeekRankView) },
      describe: (desc) => {
        // A setting of "10:00;22:00" ends up in the text as "10:00~22:00,".
        const [from, to] = ClimbConfig.getOpenTime();
        return formatTextFlow(desc, ClimbConfig.getInitValue('openDayCN'), `${from}~${to},`);
      },
      cooldown: () => this.model.ncd.left(),
      isBarred: () => this.model.s !== 1 && this.model.getNcd() > 0,
    });
    timedModes.set(ActivityIds.CLIMB, {
      picture: 'hd_btn_qxzb_png',
      opensIn: () => this.model.getScd2(),
      closesIn: () => this.model.getCcd(),
      // Level and day must fit in either case. With an advTime of 10 the tower is then offered
      // from 600 seconds before the opening, and for as long as ccd runs; getScd2 gives 0 once it
      // is open.
      isOffered: () =>
        passes({ level, day }) && (this.model.getScd2() <= this.#announcedFor || this.model.getCcd() > 0),
      awaitsReturn: () => this.model.isLoadData,
      enter: () => {
        // A player who isn't inside goes through isClimbOpen, whose result is not used here. One
        // who is inside only gets the screen back, if it isn't open already.
        if (!this.model.isLoadData) AvatarUtil.isClimbOpen();
        else if (!isOnFloor()) App.ViewManager.open(ViewConst.ClimbMainView);
      },
    });
    chatChannels.set(ChannelType.climb, { messages: () => this.model });
  }
}

/**
 * Tells only whether the screen is open. A player can be inside, with isLoadData set, while it is
 * closed.
 */
const isOnFloor = () => App.ViewManager.isOpen(ViewConst.ClimbMainView);
