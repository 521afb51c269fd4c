/*
 * Wires the ladder into the game: its views, its requests and pushes, and the ways in from gates,
 * jumps, play cards and the shop. Most replies need no more than a body and the field that holds
 * their gains. A fight also passes a flag that is not sent but decides how its reply is replayed
 * and told.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { tellLateFight } from '@/common/fight/playThenResult';
import { enter, gates } from '@/common/gates';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { shopRoutes } from '@/common/hubs/shopRoutes';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { ArenaPlusConfig } from './ArenaPlusConfig';
import type { LadderFight } from './ArenaPlusConst';
import { ArenaPlusDetailView } from './ArenaPlusDetailView';
import { ArenaPlusModel } from './ArenaPlusModel';
import { ArenaPlusOtherView } from './ArenaPlusOtherView';
import { ArenaPlusView } from './ArenaPlusView';
import { PlaceReward } from './PlaceReward';

// Runs when the module loads, so the component is registered before any of the views is made.
registerComponents('arenaplus', { PlaceReward });

/** The ladder: who beats somebody above him takes that place. */
export class ArenaPlusController extends BaseController<ArenaPlusModel> {
  constructor() {
    super(ControllerConst.ArenaPlus, new ArenaPlusModel());
    this.views(LayerManager.UI_Main, { ArenaPlusView, ArenaPlusOtherView, ArenaPlusDetailView });
    // Challenges share one key whatever the opponent, while sweeps are keyed by `taid`, so "sweep
    // 7" and "sweep 8" do not count as the same request.
    this.requests<LadderFight>({
      ARENA_LOAD_REQ: { load: '加载演武论道数据完成' },
      // The third argument stays here: true for a challenge, which is replayed, and false for a sweep.
      ARENA_FIGHT_REQ: {
        // The flag is left out here, yet the callbacks below still find it as the third of the
        // arguments.
        body: (tr: number, taid: number, _isFight: boolean) => ({ tr, taid }),
        // Each challenge costs a try, and the first may lead past the next opponent.
        oneAtATime: (_tr: number, taid: number, isFight: boolean) =>
          isFight ? 'challenge' : `sweep ${taid}`,
        // A late reply hands nothing on to the views, so none of them starts a fight the player no
        // longer waits for; `outcome` is set for telling it.
        notify: (body, [, , isFight], { isLate }) => (isLate ? [] : [body, isFight]),
        // The ladder shows both, unless the player has left it.
        replay: ({ rst }, [, , isFight]) =>
          isFight && !App.ViewManager.isOpen(ViewConst.ArenaPlusView) && rst,
        // While the ladder is open this gives false, which leaves the gains to the view; otherwise
        // `ob` is passed on.
        gains: ({ ob }) => !App.ViewManager.isOpen(ViewConst.ArenaPlusView) && ob,
        lateGains: 'ob',
        outcome: tellLateFight,
      },
      ARENA_LOADVIEW_REQ: {},
      ARENA_REFRESHNUM_REQ: {},
      ARENA_BUY_REQ: { body: (num: number) => ({ num }), gains: 'ob' },
      ARENA_STORE_REQ: { body: (gid: number, itemNum: number) => ({ gid, itemNum }), gains: 'ob' },
      ARENA_REWARD_REQ: { body: (rid: number) => ({ rid }), gains: 'ob' },
      ARENA_LOADRANKVIEW_REQ: {},
    });
    this.pushes({ ARENA_PUSH: {} });

    // The gate and the play card share this value, so both name the same level.
    const level = ArenaPlusConfig.getInitValue('openLv');
    gates.set(ViewConst.ArenaPlusView, { level });
    ViewMapUtils.jumps.set(ViewMapingIndex.ArenaPlusView, ViewConst.ArenaPlusView);
    playCards.set(PlayId.ArenaPlus, { level, enter: () => enter(ViewConst.ArenaPlusView) });
    shopRoutes.set(NewShopType.ARENA, {
      request: ProtoType.ARENA_STORE_REQ,
      // Asks the model at each call, so the number follows later exchanges.
      bought: (id) => this.model.getExchangeNum(id),
    });
  }
}
