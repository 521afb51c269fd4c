/*
 * Ties the arena's screens, requests and entrances to one model. Loading the module registers the
 * two list items by name; building the controller then declares the views on the main layer, the
 * requests with their bodies and after-effects, and the one push from the server. Last it hooks
 * into tables shared with other modules, so the arena can be reached from outside.
 */
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { enter } from '@/common/gates';
import { homeButtons } from '@/common/hubs/homeButtons';
import { rewardTipsSources } from '@/common/popup/reward/rewardTipsSources';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { ArenaModel, type ArenaReply } from './ArenaModel';
import { ArenaPlayerItem } from './ArenaPlayerItem';
import { ArenaPlayerView } from './ArenaPlayerView';
import { ArenaRankView } from './ArenaRankView';
import { ArenaRecordItem } from './ArenaRecordItem';
import { ArenaRecordView } from './ArenaRecordView';
import { ArenaRewardShowView } from './ArenaRewardShowView';
import { ArenaView, tellDuel } from './ArenaView';

registerComponents('arena', { ArenaPlayerItem, ArenaRecordItem });

/** One against one for a place in the ranking, and eggs and flowers for the stars of the arena. */
export class ArenaController extends BaseController<ArenaModel> {
  constructor() {
    super(ControllerConst.Arena, new ArenaModel());
    this.views(LayerManager.UI_Main, {
      ArenaView,
      ArenaPlayerView,
      ArenaRecordView,
      ArenaRankView,
      ArenaRewardShowView,
    });
    // Each entry says what differs for that request. The outcome of a duel is told here only if
    // the reply is late, or it would be told twice, as the screen handles one that comes in time.
    this.requests<ArenaReply>({
      COMPETITIVE_LOAD_REQ: { load: '竞技数据完成' },
      // The screen shows a duel in time.
      COMPETITIVE_MATCH_REQ: { outcome: (reply, _args, { isLate }) => isLate && tellDuel(reply) },
      COMPETITIVE_CONTRIBUTE_REQ: {
        body: (taid: number, isEgg: boolean) => ({ taid, isEgg }),
        notify: (_body, thrown) => thrown,
      },
      COMPETITIVE_CLAIM_REWARD_REQ: { body: (id: number) => ({ id }), gains: 'ob' },
      COMPETITIVE_BUY_REQ: {},
    });
    this.pushes({ COMPETITIVE_UPDATE_RES: { checked: true } });
    // A function and not a value, so that the tribute is read from the model at the moment it is
    // asked for.
    rewardTipsSources.tribute = () => this.model.ct;
    ViewMapUtils.jumps.set(ViewMapingIndex.ArenaView, ViewConst.ArenaView);
    homeButtons.set('playerBtn', { tap: () => enter(ViewConst.ArenaView) });
  }
}
