/*
 * Ties the guild to the rest of the client: registers its cells, assigns its views to layers,
 * describes its server messages and plugs it into the shops, menu, chat and player figures.
 * Answers and pushes reach the one `LegionModel` through `#take`, which also notices when the
 * player stops being a member and then closes the screens in `INSIDE`. The membership checks
 * handed to other modules read that model at the moment they are called, so they follow a change
 * of guild without being registered again.
 */
import { chatChannels, chatLinks, ShareType } from '@/common/chat/chatChannels';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ChannelType } from '@/common/config/ChannelType';
import { NewShopType } from '@/common/config/NewShopType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { figureSources } from '@/common/figure/figureSources';
import { enter, gates, passes } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { shopRoutes } from '@/common/hubs/shopRoutes';
import { playerSources } from '@/common/playerSources';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { RequestRow } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { LegionDonateRender } from './duties/LegionDonateRender';
import { LegionDonateView } from './duties/LegionDonateView';
import { LegionMissionRender } from './duties/LegionMissionRender';
import { LegionMissionView } from './duties/LegionMissionView';
import { LegionSkillRender } from './duties/LegionSkillRender';
import { LegionSkillView } from './duties/LegionSkillView';
import { LegionGongXiuAwardView } from './gathering/LegionGongXiuAwardView';
import { LegionGongXiuView } from './gathering/LegionGongXiuView';
import { LegionCreateView } from './join/LegionCreateView';
import { LegionJoinListRender } from './join/LegionJoinListRender';
import { LegionJoinListView } from './join/LegionJoinListView';
import { LegionAwardItem } from './LegionAwardItem';
import { LegionConfig } from './LegionConfig';
import { LegionHallView } from './LegionHallView';
import type { LegionBody } from './LegionModel';
import { LegionModel } from './LegionModel';
import { LegionApplyListRender } from './manage/LegionApplyListRender';
import { LegionApplyListView } from './manage/LegionApplyListView';
import { LegionFlagRender } from './manage/LegionFlagRender';
import { LegionFlagView } from './manage/LegionFlagView';
import { LegionManagerView } from './manage/LegionManagerView';
import { LegionRenameView } from './manage/LegionRenameView';
import { LegionSetView } from './manage/LegionSetView';
import { LegionAppointItem } from './people/LegionAppointItem';
import { LegionAppointView } from './people/LegionAppointView';
import { LegionHead } from './people/LegionHead';
import { LegionListRender } from './people/LegionListRender';
import { LegionListView } from './people/LegionListView';
import { LegionManaItem } from './people/LegionManaItem';
import { LegionMemberRender } from './people/LegionMemberRender';
import { LegionMemberView } from './people/LegionMemberView';
import { LegionMemItem } from './people/LegionMemItem';
import { LegionView } from './people/LegionView';
import { LegionDemonsAwardView } from './raid/LegionDemonsAwardView';
import { LegionDemonsIcon } from './raid/LegionDemonsIcon';
import { LegionDemonsRankItem } from './raid/LegionDemonsRankItem';
import { LegionDemonsRankView } from './raid/LegionDemonsRankView';
import { LegionDemonsRecordView } from './raid/LegionDemonsRecordView';
import { LegionDemonsView } from './raid/LegionDemonsView';

registerComponents('legion', {
  LegionApplyListRender,
  LegionAppointItem,
  LegionAwardItem,
  LegionDemonsIcon,
  LegionDemonsRankItem,
  LegionDonateRender,
  LegionFlagRender,
  LegionHead,
  LegionJoinListRender,
  LegionListRender,
  LegionManaItem,
  LegionMemberRender,
  LegionMemItem,
  LegionMissionRender,
  LegionSkillRender,
});

const RECRUITED = 14219;
const TOO_EARLY = 1084;
const IN_A_GUILD = 1085;

/** The server refuses to recruit so soon again, and says how long it takes. */
const RECRUITS_TOO_SOON = 1075;

/** What only members see. */
const INSIDE = [
  ViewConst.LegionHall,
  ViewConst.LegionManagerView,
  ViewConst.LegionView,
  ViewConst.LegionListView,
  ViewConst.LegionMember,
  ViewConst.LegionApply,
  ViewConst.LegionSet,
  ViewConst.LegionAppoint,
  ViewConst.LegionRename,
  ViewConst.LegionFlag,
  ViewConst.LegionDemonsView,
  ViewConst.LegionDemonsRank,
  ViewConst.LegionDemonsAward,
  ViewConst.LegionDemonsRecord,
  ViewConst.LegionGongXiuView,
  ViewConst.LegionGongXiuAwardView,
  ViewConst.LegionMissionView,
  ViewConst.LegionDonateView,
  ViewConst.LegionSkillView,
  ViewConst.LegionDuelMainView,
];

/** The guild: finding and founding one, leading it, and what its members do together. */
export class LegionController extends BaseController<LegionModel> {
  constructor() {
    super(ControllerConst.Legion, new LegionModel());
    // The keys are the names that `ViewConst` uses, as in `INSIDE`; a class whose own name
    // differs, such as `LegionHallView`, therefore needs its key written out.
    this.views(LayerManager.UI_Main, {
      LegionHall: LegionHallView,
      LegionManagerView,
      LegionMember: LegionMemberView,
      LegionView,
      LegionListView,
      LegionDemonsView,
      LegionGongXiuView,
      LegionDonateView,
      LegionSkillView,
    });
    this.views(LayerManager.UI_Popup, {
      LegionJoinList: LegionJoinListView,
      LegionCreate: LegionCreateView,
      LegionApply: LegionApplyListView,
      LegionSet: LegionSetView,
      LegionAppoint: LegionAppointView,
      LegionRename: LegionRenameView,
      LegionFlag: LegionFlagView,
      LegionDemonsRank: LegionDemonsRankView,
      LegionDemonsAward: LegionDemonsAwardView,
      LegionDemonsRecord: LegionDemonsRecordView,
      LegionGongXiuAwardView,
      LegionMissionView,
    });
    this.#addMessages();
    this.#joinOthers();
    shopRoutes.set(NewShopType.LEGION, {
      request: ProtoType.LEGION_SHOP_REQ,
      // The count comes from the model's `ens`, and a row that was never exchanged counts as 0.
      bought: (id) => this.model.getExchangeNum(id),
    });
  }

  #addMessages(): void {
    // The arrow keeps `this` bound, so the same merge can be handed to the tables below and also
    // be called by the entries that alter the body first.
    const take = (body: LegionBody) => this.#take(body);
    // An answer to the load request without a `leg` means that the player is in no guild, so it is
    // merged with `out` set. For the other messages a missing `leg` only means that nothing of the
    // guild has changed, and they must not be read that way. Quitting sets `out` itself, whatever
    // its answer holds.
    this.requests<LegionBody>(
      {
        LEGION_LOAD_REQ: { load: '仙盟数据完成', merge: (body) => take({ ...body, out: !body.leg }) },
        LEGION_LOADLIST_REQ: {
          body: (page: number, size: number) => ({ page, size }),
          notify: (body) => [body],
        },
        LEGION_CREATE_REQ: { body: (name: string, fid: number, enounce: string) => ({ name, fid, enounce }) },
        LEGION_APPLYJOIN_REQ: { body: (lid: number) => ({ lid }), notify: (_body, [lid]) => [lid] },
        LEGION_QUICKJOIN_REQ: { notify: ({ lid }) => [lid] },
        LEGION_QUIT_REQ: { merge: (body) => take({ ...body, out: true }) },

        LEGION_RECRUIT_REQ: {
          toast: RECRUITED,
          // A refusal for another reason leaves the model as it was. With this state the body
          // still carries news, so it is merged like a normal answer, and the listeners of the
          // successful answer are told so that they can show it. The merge has to come first, or
          // they would read the old values.
          refused: (body, _args, { head }) => {
            if (head.state !== RECRUITS_TOO_SOON) return;
            take(body);
            this.model.notify(ProtoType.LEGION_RECRUIT_RES);
          },
        },
        LEGION_APPLYLIST_REQ: { notify: ({ list }) => [list ?? []] },
        LEGION_DEALAPPLY_REQ: {
          body: (aid: number, type: number) => ({ aid, type }),
          // Listeners learn which applicant was dealt with from the argument that was sent, not
          // from the answer. Joining and kicking do the same with `lid` and `aid`.
          notify: (_body, [aid]) => [aid],
        },
        LEGION_APPROVE_REQ: { body: (type: number, lv: number) => ({ type, lv }) },
        LEGION_MEMBERLIST_REQ: { notify: ({ list }) => [list ?? []] },
        LEGION_CHANGE_JOB_REQ: { body: (aid: number, job: number) => ({ aid, job }) },
        LEGION_KICK_REQ: {
          body: (aid: number, name: string) => ({ aid, name }),
          notify: (_body, [aid]) => [aid],
        },
        LEGION_IMPEACH_REQ: {},
        LEGION_RENAME_REQ: { body: (name: string) => ({ name }) },
        LEGION_UPDATEWATCH_REQ: { body: (watchword: string) => ({ watchword }) },
        LEGION_UPDATENOTICE_REQ: { body: (notice: string) => ({ notice }) },
        LEGION_UPDATEFLAG_REQ: { body: (fid: number) => ({ fid }) },
        LEGION_LVUP_REQ: {},

        LEGION_DAYREWARD_REQ: {},
        LEGION_SHOP_REQ: { body: (id: number, num: number) => ({ id, num }) },
        LEGION_SKILLUP_REQ: { body: (id: Numeric) => ({ id }), repeats: true },
        LEGION_CONTRIBUTE_REQ: { body: (id: Numeric) => ({ id }) } satisfies RequestRow<{ crit?: number }>,
        LEGION_ACTREWARD_REQ: { body: (score: number) => ({ score }) },

        LEGION_TASKSTART_REQ: { body: (id: number) => ({ id }) },
        LEGION_TASKREWARD_REQ: { body: (id: number) => ({ id }) },
        LEGION_TASKREFRESH_REQ: { oneAtATime: 'missions' },
        LEGION_TASKFINISH_REQ: { oneAtATime: 'missions' },

        LEGION_CULOPEN_REQ: {},
        LEGION_CULJOIN_REQ: {},
        LEGION_CULREWARD_REQ: {},
        LEGION_CMBSLIST_REQ: {},

        LEGION_BOSSOPEN_REQ: {},
        LEGION_BOSSFIGHT_REQ: { replay: ({ rst }) => rst && { ...rst, bgStr: '' } },
        LEGION_BOSSBUY_REQ: {},
        LEGION_BOSSREWARD_REQ: {},
        LEGION_BOSSRANK_REQ: {},
        LEGION_BOSSRANKREWARD_REQ: {},
        LEGION_LOADBOSSRED_REQ: {},
      },
      { merge: take, gains: 'ob' },
    );
    // Pushes pass through `take` as well, so being put out of the guild by someone else closes the
    // screens just as quitting does. Listeners get the whole body, because a push has no request
    // arguments that could tell them what it is about.
    this.pushes<LegionBody>(
      { LEGION_PUSH: {}, LEGION_ALL_PUSH: {} },
      { merge: take, notify: (body) => [body] },
    );
  }

  #joinOthers(): void {
    // The hall, the join list, the chat channel and the share link all use this one object, so
    // they open at the same level. That level is read here once, which means that the
    // `legion_init` table must be filled before the controller is constructed.
    const gate = { level: LegionConfig.getInitValue('leagueOpen'), texts: { level: TOO_EARLY } };
    gates.set(ViewConst.LegionHall, gate).set(ViewConst.LegionJoinList, gate);
    // Membership is looked up on each call, not at registration. A player without a guild is led
    // to the join list, whichever inner screen was wanted.
    const mainView = (inside: number) => (this.model.getHasLegion() ? inside : ViewConst.LegionJoinList);
    ViewMapUtils.jumps
      .set(ViewMapingIndex.LegionDonate, () => enter(mainView(ViewConst.LegionDonateView)))
      .set(ViewMapingIndex.LegionHall, () => enter(mainView(ViewConst.LegionHall)));
    menuButtons.set(BottomBtnIds.LEGION, {
      picture: 'xm',
      view: () => mainView(ViewConst.LegionHall),
      litBy: [ViewConst.LegionHall],
      // Stays false without a guild. `waiting` alone would not do, since its `pay` holds for
      // anyone whose `dr` is false, member or not.
      isRed: () => this.model.isLegionBtnEff(),
    });
    // Other modules get an empty name, not undefined, while there is no guild.
    playerSources.legionName = () => this.model.legionVo?.n ?? '';
    // This depends on the tables alone and so works for the job of any player; a job without a row
    // gives an empty name and icon.
    figureSources.guildPosition = (job) => ({
      name: LegionConfig.getJobStr(job),
      icon: LegionConfig.getJobIcon(job),
    });
    chatChannels.set(ChannelType.league, {
      level: () => gate.level,
      // Falls to 0 when the player leaves, because the model clears `mc` along with the guild.
      contribution: () => this.model.mc,
      membership: {
        isMember: () => this.model.getHasLegion(),
        join: () => App.ViewManager.open(ViewConst.LegionJoinList),
      },
    });
    // `followLink` calls this for a tap on a shared guild. 'refused' makes it stop at once, with
    // the chat left as it is, while 'jump' lets it go on to the template's own target and to
    // closing the chat. The level is tested before membership, so a player below it does not get
    // the toast about already having a guild. `lid` can be undefined, as a message without `svo`
    // is passed on as an empty object.
    chatLinks.set(ShareType.legShare, ({ lid }) => {
      if (!passes(gate, true)) return 'refused';
      if (this.model.getHasLegion()) {
        toast(IN_A_GUILD);
        return 'refused';
      }
      App.ViewManager.open(ViewConst.LegionJoinList, lid);
      return 'jump';
    });
  }

  /** Who has left the guild, or is put out of it, leaves its screens too. */
  #take(body: LegionBody): void {
    // This has to be read before the merge, which may clear the guild; afterwards a player who has
    // just left could not be told from one who never was a member.
    const wasMember = this.model.getHasLegion();
    this.model.updateData(body);
    // Only the step from member to non-member goes further. A body with `out` for a player without
    // a guild closes nothing, and neither does a direct change from one guild to another, since a
    // guild is still there after the merge.
    if (!wasMember || this.model.getHasLegion()) return;
    for (const viewId of INSIDE) App.ViewManager.close(viewId);
  }
}
