/*
 * Wires the trial into the game: its cells and views, the bodies of its requests, and its entries
 * among the play cards, chat links and shared sweeps. Replies and pushes bring their data to the
 * model, while fights and gains go on to the two functions at the end, which choose between a
 * replay and a plain show of items. A chat link takes a longer path: it loads the teams of its
 * stage, checks them against the model, and only then joins and opens the room.
 */
import { chatLinks, ShareType } from '@/common/chat/chatChannels';
import { DEFEAT, playThenResult } from '@/common/fight/playThenResult';
import { letsIn } from '@/common/hubs/letsIn';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { SweepId } from '@/game/module/adventure/shared/SweepId';
import { offerSweep } from '@/game/module/adventure/shared/sweepModes';
import { TrialBossIcon } from './TrialBossIcon';
import { TrialCardIcon } from './TrialCardIcon';
import { TrialChapterItem } from './TrialChapterItem';
import { TrialChapterView } from './TrialChapterView';
import { TrialConfig } from './TrialConfig';
import { type TrialBody, TrialModel } from './TrialModel';
import { TrialMopUpTips } from './TrialMopUpTips';
import { TrialPlayerItem } from './TrialPlayerItem';
import { TrialRecordItem } from './TrialRecordItem';
import { TrialRecordView } from './TrialRecordView';
import { TrialStageStrip } from './TrialStageStrip';
import { TrialStoreView } from './TrialStoreView';
import { TrialView } from './TrialView';

registerComponents('trial', {
  TrialBossIcon,
  TrialCardIcon,
  TrialChapterItem,
  TrialPlayerItem,
  TrialRecordItem,
  TrialStageStrip,
});

const TEAM_GONE = 10781;
const TEAM_FULL = 10782;
const OUT_OF_REACH = 10783;

/** Chapters of bosses that teams of three fight, and that can be swept once they are cleared. */
export class TrialController extends BaseController<TrialModel> {
  constructor() {
    super(ControllerConst.Trial, new TrialModel());
    this.views(LayerManager.UI_Main, {
      TrialChapterView,
      TrialView,
      TrialStoreView,
      TrialRecordView,
      TrialMopUpTips,
    });
    // Replies and pushes share this outcome, so a fight that arrives by push is treated like one
    // in a reply. TRIAL_FIGHT_REQ names its own, which doesn't ask whether the room is open.
    const common = { outcome: showOutcome } as const;
    this.requests<TrialBody>(
      {
        TRIAL_LOAD_REQ: { load: '加载Trial数据完成' },
        TRIAL_EXCHANGE_REQ: { body: (id: number) => ({ id }) },
        TRIAL_CREATE_REQ: { body: (cid: number) => ({ cid }) },
        TRIAL_JOIN_REQ: { body: (cid: number, uid: Numeric) => ({ cid, uid }) },
        TRIAL_FASTJOIN_REQ: { body: (cid: number) => ({ cid }) },
        TRIAL_QUIT_REQ: {
          // The team is cleared after the merge, so that it is gone whatever the reply itself says
          // about `vo`.
          merge: (body) => {
            this.model.updateData(body);
            this.model.vo = undefined;
          },
        },
        TRIAL_KICK_REQ: { body: (target: number) => ({ target }) },
        TRIAL_FIGHT_REQ: { outcome: showFight },
        TRIAL_SWEEP_REQ: { body: (cid: number) => ({ cid }) },
        TRIAL_SWEEPALL_REQ: { body: (chapter: number) => ({ chapter }) },
        TRIAL_DETAILS_REQ: {
          body: (cid: number) => ({ cid }),
          latest: true,
          // The stage that was asked for goes ahead of the body, so that listeners can tell which
          // stage the teams belong to.
          notify: (body, [cid]) => [cid, body],
        },
        TRIAL_RECRUIT_REQ: {},
        TRIAL_SWEEP_EVERYTHING_REQ: {},
        TRIAL_CHAPTER_REWARD_REQ: { body: (cid: number) => ({ cid }) },
      },
      common,
    );
    this.pushes<TrialBody>({ TRIAL_TEAM_PUSH: {}, TRIAL_PUSH: {} }, common);
    this.#offer();
  }

  #offer(): void {
    playCards.set(PlayId.Trial, {
      level: TrialConfig.getInitValue('openLv'),
      enter: () => App.ViewManager.open(ViewConst.TrialChapterView),
    });
    chatLinks.set(ShareType.trial, ({ tvo }) => {
      if (tvo) void this.#followInvitation(tvo.cid, tvo.uid);
      return 'done';
    });
    offerSweep(SweepId.trial, {
      offer: () => {
        // The number stays 0 until the player is past the sweep threshold, even if rewards wait.
        // `uncollected` includes stages that still count as a first clear, which `canSweep` leaves
        // out.
        const { maySweepAll, uncollected } = this.model;
        return { num: maySweepAll ? uncollected.length : 0, rewardStr: this.model.getAllMopUpReward() };
      },
      take: (message) => this.takeAsReply(ProtoType.TRIAL_SWEEP_EVERYTHING_REQ, message),
    });
  }

  /** Looks whether the team of a link still waits and takes the player, and leads him into its room. */
  async #followInvitation(stageId: number, teamId: Numeric): Promise<void> {
    // A link to a stage that the table doesn't have ends here, before any request is sent.
    const chapter = TrialConfig.getNowChapter(stageId)?.chapter;
    if (!chapter) return;
    // The checks below read the model's list of teams, so they have to wait for this reply.
    const isLetIn = await letsIn(this.send(ProtoType.TRIAL_DETAILS_REQ, stageId));
    const { model } = this;
    // The model lists the teams of that stage now; a room that is open needs those of its own.
    App.ViewManager.getOpenView<TrialView>(ViewConst.TrialView)?.loadTeams();
    if (!isLetIn) return;
    // The furthest stage he may join. With `now` at 203 and 204 next, a link to 204 passes and one
    // to 205 doesn't; for a link to 301 the reach falls back to 203, which refuses it as well.
    const reach = TrialConfig.getDefaultConf(chapter, model.now)?.id ?? 0;
    // `isFullTeam` is true while a place is free, hence the negation: two members of three pass,
    // three bring the toast. It is false for an unlisted team too, so the check for a missing team
    // must come first.
    if (!model.isHasTeam(teamId)) toast(TEAM_GONE);
    else if (!model.isFullTeam(teamId)) toast(TEAM_FULL);
    else if (reach < stageId) toast(OUT_OF_REACH);
    else {
      // Whoever has a team already sends no request to join, but is still led to the room. The
      // room opens without waiting for the reply.
      if (!model.vo) void this.send(ProtoType.TRIAL_JOIN_REQ, stageId, teamId);
      App.ViewManager.open(ViewConst.TrialView, chapter);
    }
  }
}

/** The leader's fight is replayed for those who are in the room. */
function showOutcome(body: TrialBody): void {
  // Outside the room the replay is left out and just the gains are shown.
  if (App.ViewManager.isOpen(ViewConst.TrialView)) showFight(body);
  else if (body.ob) services.showItems(body.ob);
}

/** The result shows the gains of a fight; any others fly up at once. `ais` may leave out members of the team. */
function showFight({ rst, ob }: TrialBody): void {
  // `v` is compared as a number, so both 1 and '1' count as a victory; a missing one counts as a
  // defeat.
  const result = () => ({ isSucceed: Number(rst?.v) === 1, failText: trRich(DEFEAT), rewardList: ob });
  void playThenResult(rst, rst ? { result } : { gains: ob });
}
