/*
 * Connects the war's server messages, windows and ways in to one `WarfareModel`. The constructor
 * files the windows, then the requests and pushes, then the entries: the play card, the timed mode
 * and links shared in chat. Replies and pushes are merged through the model's `take`, which keeps
 * the state that cells and windows read. Entering goes through `#enter`, which sends the load
 * request and opens the map once the answer lets the player in. The windows for a finished task
 * and for the end of the war wait until a fight has been told.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { Shared } from '@/common/chat/ChatMessage';
import { chatLinks, contestChats, type LinkOutcome, ShareType } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { confirm } from '@/common/confirm';
import { letsIn } from '@/common/hubs/letsIn';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { timedModes } from '@/common/timedModes';
import type { FigureId } from '@/common/warmap/Figures';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { ReplyRow } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { WarfareBattleIcon } from './fight/WarfareBattleIcon';
import { WarfareBattleItem } from './fight/WarfareBattleItem';
import { WarfareBattleView } from './fight/WarfareBattleView';
import { WarfareDieTips } from './fight/WarfareDieTips';
import { WarfareBuildDetail } from './map/WarfareBuildDetail';
import { WarfareGuideView } from './map/WarfareGuideView';
import { WarfareIconText } from './map/WarfareIconText';
import { WarfareItem } from './map/WarfareItem';
import { WarfareMapView } from './map/WarfareMapView';
import { WarfareFinalItem } from './results/WarfareFinalItem';
import { WarfareFinalView } from './results/WarfareFinalView';
import { WarfareRankFinalItem } from './results/WarfareRankFinalItem';
import { WarfareRankFinalView } from './results/WarfareRankFinalView';
import { WarfareRankView } from './results/WarfareRankView';
import { WarfareRewardView } from './results/WarfareRewardView';
import { WarfareTaskEffView } from './results/WarfareTaskEffView';
import { WarfareTaskItem } from './results/WarfareTaskItem';
import { WarfareTaskView } from './results/WarfareTaskView';
import { WarfareTeamIcon } from './team/WarfareTeamIcon';
import { WarfareTeamInfoItem } from './team/WarfareTeamInfoItem';
import { WarfareTeamInfoView } from './team/WarfareTeamInfoView';
import { WarfareTeamItem } from './team/WarfareTeamItem';
import { WarfareTeamView } from './team/WarfareTeamView';
import { WarfareConfig } from './WarfareConfig';
import { WarfareModel } from './WarfareModel';
import type { WarfareBody } from './warfareRecords';

registerComponents('warfare', {
  WarfareBattleIcon,
  WarfareBattleItem,
  WarfareBuildDetail,
  WarfareFinalItem,
  WarfareIconText,
  WarfareItem,
  WarfareRankFinalItem,
  WarfareTaskItem,
  WarfareTeamIcon,
  WarfareTeamInfoItem,
  WarfareTeamInfoView,
  WarfareTeamItem,
});

const HELP = 11090;
const CHANGE_TEAM = 11093;
const IN_THAT_TEAM = 11094;

/** Three camps fight in teams for the buildings of one map. */
export class WarfareController extends BaseController<WarfareModel> {
  constructor() {
    super(ControllerConst.Warfare, new WarfareModel());
    this.views(LayerManager.UI_Main, {
      WarfareMapView,
      WarfareTeamView,
      WarfareBattleView,
      WarfareFinalView,
      WarfareRankFinalView,
      WarfareDieTips,
      WarfareTaskView,
      WarfareGuideView,
    });
    this.views(LayerManager.UI_Popup, { WarfareRewardView, WarfareRankView, WarfareTaskEffView });

    // The message id goes along because `take` chooses by it: the load reply first empties what
    // was known of the last war, and player, team and batch news are applied under their own ids.
    // Without it such news would not reach the figures' single updates.
    const merged: ReplyRow<WarfareBody> = {
      merge: (body, _args, { head }) => this.model.take(body, head.protoType),
    };
    this.requests<WarfareBody>(
      {
        WARFARE_QUERY_REQ: { load: '加载Warfare数据完成' },
        WARFARE_LOAD_REQ: { body: (uid?: Numeric) => ({ uid }) },
        WARFARE_CREATE_REQ: { close: ViewConst.WarfareTeamView },
        WARFARE_JOIN_REQ: { body: (uid: Numeric) => ({ uid }), close: ViewConst.WarfareTeamView },
        WARFARE_QUIT_REQ: {},
        WARFARE_KICK_REQ: { body: (aid: number | undefined) => ({ aid }) },
        WARFARE_APPLY_REQ: {},
        WARFARE_APPLY_JUDGE_REQ: { body: (uid: Numeric, agree: boolean) => ({ uid, agree }) },
        WARFARE_MOVE_REQ: {
          body: (x: number, y: number, create?: boolean) => ({ x, y, create }),
          // Picks the third argument of the request, so a move sent without `create` tells `false`
          // and not `undefined`.
          notify: (_body, [, , create]) => [create === true],
        },
        WARFARE_OCCUPY_REQ: { body: (x: number, y: number) => ({ x, y }) },
        WARFARE_FIGHT_REQ: { body: (x: number, y: number, uid: Numeric) => ({ x, y, uid }) },
        WARFARE_REVIVE_REQ: { close: ViewConst.WarfareDieTips },
        WARFARE_SHARE_REQ: {},
        WARFARE_LOAD_RANK_REQ: { body: (type: number) => ({ type }), notify: (_body, type) => type },
        WARFARE_LEAVE_REQ: {},
        WARFARE_VIEW_REQ: {},
        WARFARE_SKIP_REQ: {},
      },
      merged,
    );
    this.pushes<WarfareBody>(
      {
        WARFARE_PUSH: {},
        WARFARE_APPLY_PUSH: {},
        WARFARE_SCORE_PUSH: {},
        WARFARE_RESOURCE_PUSH: {},
        WARFARE_REWARD_PUSH: {},
        WARFARE_FIGHT_PUSH: {},
        WARFARE_PLAYER_PUSH: {},
        WARFARE_TEAM_PUSH: {},
        WARFARE_BATCH_PUSH: {},
        WARFARE_MISSION_PUSH: { merge: (body) => this.#takeMissions(body) },
        WARFARE_CLOSE_PUSH: {
          merge: (body) => {
            // The clocks stop before the body is taken in. `take` starts a clock for each time
            // above 0 that the push brings, and stopping afterwards would wipe those out again.
            this.model.stopClocks();
            this.model.take(body);
          },
          after: showEnd,
        },
      },
      { ...merged, checked: true, notify: (body) => [body] },
    );
    this.#fileEntries();
    contestChats.set(ViewConst.WarfareMapView, [ChannelType.crossSer]);
  }

  override onReset(): void {
    // Drops the clocks, figures, tasks and own team. Points and the lists of teams, players and
    // camps stay until the next load reply empties them.
    this.model.clear();
  }

  #fileEntries(): void {
    const level = () => WarfareConfig.getInitNumber('openLv');
    const enter = () => void this.#enter();
    playCards.set(PlayId.Warfare, {
      level: level(),
      enter,
      help: [HELP],
    });
    timedModes.set(ActivityIds.WARFARE, {
      picture: 'warfareIcon_png',
      // The times are asked for through functions because the model replaces its `Countdown`
      // objects when it is told new times; a number read here once would go stale.
      opensIn: () => this.model.getGameDownCd(),
      closesIn: () => this.model.getGameTime(),
      isOffered: () => AvatarUtil.getIsLvEnough(level()),
      enter,
    });
    chatLinks.set(ShareType.warfare, (shared) => this.#followLink(shared));
  }

  /** Enters the war, in the team `uid` if there is one. */
  async #enter(uid?: FigureId): Promise<void> {
    // The map opens after the load reply has been awaited, so its first drawing finds the model
    // filled. A refusal leaves the player where he is.
    if (await letsIn(this.send(ProtoType.WARFARE_LOAD_REQ, uid)))
      App.ViewManager.open(ViewConst.WarfareMapView);
  }

  /** A task that is done with this push is celebrated: after the fight that has done it, whose end it would tell. */
  #takeMissions(body: WarfareBody): void {
    // This must be worked out before `take` overwrites the stored tasks. A task stored with `f` 0,
    // or not known yet, that comes in with `f` 1 counts as newly done; one already stored with 1
    // does not, so a repeated push celebrates nothing.
    const isDone = body.mvo?.some(({ id, f }) => f === 1 && this.model.mvo[id]?.f !== 1);
    this.model.take(body);
    if (!isDone) return;
    services.tellAfterFight(() => {
      // The map is looked for when the callback runs, not when the push comes, since the player
      // may have left it during the fight.
      if (App.ViewManager.isOpen(ViewConst.WarfareMapView))
        App.ViewManager.open(ViewConst.WarfareTaskEffView);
    });
  }

  #followLink({ wvo }: Shared): LinkOutcome {
    // A link without a team has nothing to follow and sends nothing. Otherwise a closed map means
    // entering with that team, an open map without an own team means joining, and another own team
    // means asking first. The result says `done` without waiting for the server or for the
    // player's answer.
    if (!wvo) return 'done';
    const own = this.model.vo;
    if (!App.ViewManager.isOpen(ViewConst.WarfareMapView)) void this.#enter(wvo.uid);
    else if (!own) void this.send(ProtoType.WARFARE_JOIN_REQ, wvo.uid);
    else if (own.uid !== wvo.uid) void this.#changeTeam(wvo.uid);
    else {
      toast(IN_THAT_TEAM);
      return 'refused';
    }
    return 'done';
  }

  async #changeTeam(uid: FigureId): Promise<void> {
    if (!(await confirm({ contStr: trRich(CHANGE_TEAM) }))) return;
    // The quit goes out before the join. The model forgets the own team on the quit reply and sets
    // it on the join reply, so in the other order the team just joined would be lost.
    void this.send(ProtoType.WARFARE_QUIT_REQ);
    void this.send(ProtoType.WARFARE_JOIN_REQ, uid);
  }
}

/** How the war has ended, after a last fight. */
function showEnd({ cr, lr }: WarfareBody): void {
  services.tellAfterFight(() => App.ViewManager.open(ViewConst.WarfareFinalView, { cr, lr }));
}
