/*
 * Wires the ascension into the game when it is constructed: its model, its views on two layers,
 * its requests with what becomes of their replies, and its push. Replies to walks and stories are
 * merged through the model's `updateImmDataVo`, so they change the run without touching the rest
 * of the state. What a story brings is shown either by the open map or by the request's own
 * `replay` and `gains`, so that it doesn't appear twice. At the end it gives the main screen a
 * building, a side icon with its red dot, and the answer to whether the player has ascended.
 */
import { MainiconIds } from '@/common/config/MainiconIds';
import { tellLateFight } from '@/common/fight/playThenResult';
import { sideIcons } from '@/common/hubs/sideIcons';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { playerSources } from '@/common/playerSources';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { ImmortalBuild } from './ImmortalBuild';
import { ImmortalBuyTicketView } from './ImmortalBuyTicketView';
import { ImmortalDoorView } from './ImmortalDoorView';
import { ImmortalLeadItem } from './ImmortalLeadItem';
import { ImmortalLeadSelectView } from './ImmortalLeadSelectView';
import { ImmortalLeadView } from './ImmortalLeadView';
import { ImmortalMapOpView } from './ImmortalMapOpView';
import { ImmortalMapView } from './ImmortalMapView';
import { type ImmortalBody, ImmortalModel } from './ImmortalModel';
import { ImmortalSelRewardView } from './ImmortalSelRewardView';
import { ImmortalStoryRewardView } from './ImmortalStoryRewardView';
import { ImmortalStoryView } from './ImmortalStoryView';
import { ImmortalView } from './ImmortalView';
import { MapFriendTipView } from './MapFriendTipView';

const SPOUSE_INVITED = 10953;
const INVITED = 634;
const APPLIED = 637;

/** What lights the way to the island. */
const REWARDS = [
  () => App.ControllerManager.getControllerModel(ControllerConst.ChargeStone).getRedNum(),
  () => App.ControllerManager.getControllerModel(ControllerConst.Achievement).isHasAwdsCanGet(),
  () => App.ControllerManager.getControllerModel(ControllerConst.GiftBag).isGiftBagEff(),
];

registerComponents('immortal', { ImmortalBuild, ImmortalLeadItem });

/** The ascension to the immortals: through their maps, with the body alone, with a guide or with the spouse. */
export class ImmortalController extends BaseController<ImmortalModel> {
  constructor() {
    super(ControllerConst.Immortal, new ImmortalModel());
    this.views(LayerManager.UI_Main, {
      Immortal: ImmortalView,
      ImmortalDoor: ImmortalDoorView,
      ImmortalBuyTicket: ImmortalBuyTicketView,
      ImmortalMap: ImmortalMapView,
      ImmortalStory: ImmortalStoryView,
      MapFriendTip: MapFriendTipView,
      ImmortalStoryReward: ImmortalStoryRewardView,
    });
    this.views(LayerManager.UI_Popup, {
      ImmortalOp: ImmortalMapOpView,
      ImmortalSelReward: ImmortalSelRewardView,
      ImmortalLeadView,
      ImmortalLeadSelectView,
    });
    // Walk and story replies go through here rather than `updateData`. A reply without `dvo` still
    // ends the run, but one without `qs` leaves the waiting questions in place, where `updateData`
    // would clear them.
    const takeRun = (body: ImmortalBody) => this.model.updateImmDataVo(body);
    this.requests<ImmortalBody>({
      IMMORTAL_LOAD_REQ: { load: '加载飞升数据完成', silent: true },
      // Another way would take the place of the one that is just beginning, and of its ticket.
      IMMORTAL_START_REQ: {
        body: (style: number) => ({ style }),
        oneAtATime: true,
      },
      IMMORTAL_MOVE_REQ: {
        body: (moves: string) => ({ moves }),
        repeats: true,
        merge: takeRun,
        lateGains: 'ob',
        outcome: tellLateFight,
      },
      IMMORTAL_BUY_REQ: {},
      // The map shows what a story brings, unless the player has left it before the reply.
      IMMORTAL_STORY_REQ: {
        body: (sel: number) => ({ sel }),
        merge: takeRun,
        // `ImmortalMapView.updateByModel` receives these two as `reply` and `choice`. It needs the
        // choice to name the giver of a gift when the reply brings no further story.
        notify: (body, [sel]) => [body, sel],
        // With the map open this yields false, because `#showStoryEnd` there plays the same report
        // itself. With it closed, the report is handed over here.
        replay: ({ rst }) => !App.ViewManager.isOpen(ViewConst.ImmortalMap) && rst,
        // Same split as for the report: an open map shows the items in its own reward view.
        gains: ({ ob }) => !App.ViewManager.isOpen(ViewConst.ImmortalMap) && ob,
      },
      IMMORTAL_ANS_REQ: {
        body: (qus: string, ans: string) => ({ qus, ans }),
        gains: 'ob',
      },
      IMMORTAL_APPLY_REQ: { toast: APPLIED },
      IMMORTAL_LOADAPPLY_REQ: { body: (opt: number) => ({ opt }), merge: ['fvs', 'aCd'] },
      IMMORTAL_SENDINV_REQ: {
        body: (name: string | undefined) => ({ name }),
        // The name comes from the arguments of the request, not from the reply.
        toast: (_body, [name]: [string]) => trRich(INVITED, name),
        close: ViewConst.ImmortalLeadView,
      },
      IMMORTAL_DEALINV_REQ: { body: (opt: number) => ({ opt }) },
      IMMORTAL_SENDMARRYINV_REQ: {
        body: (tagAid: number | undefined) => ({ tagAid }),
        toast: SPOUSE_INVITED,
      },
      IMMORTAL_DEALMARRYINV_REQ: { body: (opt: number) => ({ opt }) },
    });
    this.pushes({ IMMORTAL_PUSH: {} });

    // A function rather than a value, so that it follows the model when the player ascends later
    // in the session.
    playerSources.hasAscended = () => this.model.getIsFlyUp();
    worldBuildings.set('immortalBuild', { view: ViewConst.Immortal });
    sideIcons.set(MainiconIds.yj, {
      view: ViewConst.Immortal,
      // One source that waits is enough, and `some` stops at the first. The count from `getRedNum`
      // lights the icon when it isn't 0.
      isRed: () => REWARDS.some((waits) => waits()),
    });
  }
}
