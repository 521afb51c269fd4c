/*
 * Joins the towers to the rest of the game: it registers their parts and views, describes their
 * requests, and sets the conditions under which they open. Replies go into one model for all
 * towers, while a fight is first played and only then shown with its result. The first tower and
 * the further ones have separate gates but share one card among the modes, which decides at the
 * tap where it leads.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { playThenResult } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { TeavenlyTowerConfig, type TowerFloor } from './TeavenlyTowerConfig';
import { TeavenlyTowerDetailItem } from './TeavenlyTowerDetailItem';
import { TeavenlyTowerDetailView } from './TeavenlyTowerDetailView';
import { TeavenlyTowerGameView } from './TeavenlyTowerGameView';
import { TeavenlyTowerItem } from './TeavenlyTowerItem';
import { TeavenlyTowerMapItem } from './TeavenlyTowerMapItem';
import { TeavenlyTowerModel } from './TeavenlyTowerModel';
import { TeavenlyTowerRankView } from './TeavenlyTowerRankView';
import { TeavenlyTowerView } from './TeavenlyTowerView';
import { TowerBuffItem } from './TowerBuffItem';
import { TowerOtherItem } from './TowerOtherItem';
import { TowerOtherView } from './TowerOtherView';
import { type TowerBody, towerResult } from './towerResult';

registerComponents('tower', {
  TeavenlyTowerDetailItem,
  TeavenlyTowerItem,
  TeavenlyTowerMapItem,
  TowerBuffItem,
  TowerOtherItem,
});

/** Towers that are climbed floor by floor, in fights and puzzles. */
export class TeavenlyTowerController extends BaseController<TeavenlyTowerModel> {
  constructor() {
    super(ControllerConst.tower, new TeavenlyTowerModel());
    this.views(LayerManager.UI_Main, {
      TowerOtherView,
      TeavenlyTowerView,
      TeavenlyTowerGameView,
      TeavenlyTowerRankView,
      TeavenlyTowerDetailView,
    });
    this.requests<TowerBody>({
      TOWER_LOAD_REQ: { load: '加载天道塔数据完成' },
      TOWER_START_FIGHT_REQ: {
        body: (cid: number) => ({ cid }),
        // The tower is found from the floor that was asked for, which the request still knows when
        // the reply comes.
        outcome: (body, [cid]: [number]) => {
          // The player may look at another tower by now.
          const tower = Number(floorOf(cid)?.dragontype);
          // Made now but called only once the fight has been played, so `tower` and `body` stay
          // those of this fight.
          const result = (isWon: boolean) => towerResult(this.model, tower, isWon, body);
          // Without a fight in the reply, or with a floor that neither table knows, nothing is
          // played.
          if (body.rst && tower) void playThenResult(body.rst, { result });
        },
      },
      TOWER_START_GAME_REQ: { body: (cid: number) => ({ cid }) },
      TOWER_SWITCH_REQ: {
        body: (x: number, y: number) => ({ x, y }),
        repeats: true,
        // Listeners receive the reply itself, so they can act on this one switch and need not
        // search the model for what changed.
        notify: (body) => [body],
      },
      TOWER_EXIT_REQ: {},
      TOWER_VIEW_REQ: { body: (cid: number) => ({ cid }), latest: true },
      TOWER_QUERY_REQ: { body: (type: number) => ({ type }), latest: true, merge: false, notify: false },
    });
    this.pushes({ TOWER_PUSH: {} });

    // Read once and used for both the gate and the card, so the two cannot name different levels.
    const level = TeavenlyTowerConfig.getInitValue('openLv');
    gates.set(ViewConst.TeavenlyTowerView, { level });
    gates.set(ViewConst.TowerOtherView, {
      level: TeavenlyTowerConfig.getInitValue('tzopenLv'),
      day: TeavenlyTowerConfig.getInitValue('tzseverDate'),
      ascension: Number(TeavenlyTowerConfig.getInitNumber('tzimm') === 1),
      tellsAll: true,
    });
    // The function is passed on unbound, so it cannot count on `this` being `AvatarUtil`.
    ViewMapUtils.jumps.set(ViewMapingIndex.TeavenlyTowerView, AvatarUtil.openTowerView);
    playCards.set(PlayId.TeavenlyTower, {
      level,
      // Asked at each entry, since the further towers may open while the game is running: then
      // their list comes up, until then the first tower.
      enter: () =>
        AvatarUtil.isTowerOherOpen(false)
          ? App.ViewManager.open(ViewConst.TowerOtherView)
          : AvatarUtil.openTowerView(),
    });
  }
}

/**
 * Finds a floor when only its id is known, unlike `getConfByType`, which needs the tower first.
 * The table of the first tower is asked before that of the further ones and would win if an id
 * stood in both.
 */
function floorOf(id: number): TowerFloor | undefined {
  return TeavenlyTowerConfig.getConfVo(id) ?? TeavenlyTowerConfig.dzchapter.get(id);
}
