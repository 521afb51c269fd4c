/*
 * Ties the chapter boss trial together: it registers the cells, the views with their layers, the
 * requests with their bodies and locks, the push, the level gate and the building on the world
 * map. Views send requests by name, and the rows here decide what goes out and what happens with
 * the reply. Requests that share a lock exclude one another while one is under way.
 */
import { playThenResult } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { RequestRow } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';
import { MiracleBoxView } from './MiracleBoxView';
import { MiracleBuffItem } from './MiracleBuffItem';
import { MiracleBuffView } from './MiracleBuffView';
import { MiracleConfig } from './MiracleConfig';
import type { MiracleBody } from './MiracleConst';
import { MiracleDetailView } from './MiracleDetailView';
import { MiracleMainView } from './MiracleMainView';
import { MiracleMerchantView } from './MiracleMerchantView';
import { MiracleModel } from './MiracleModel';
import { MiracleShopItem } from './MiracleShopItem';
import { MiracleShopView } from './MiracleShopView';
import { MiracleStateItem } from './MiracleStateItem';
import { MiracleStateView } from './MiracleStateView';

// Registered when the module loads, before a controller can open a view whose lists use these
// cells.
registerComponents('miracle', { MiracleStateItem, MiracleBuffItem, MiracleShopItem });

/** The chapter boss trial: a chain of boss teams, fought by a team that keeps its wounds. */
export class MiracleController extends BaseController<MiracleModel> {
  constructor() {
    super(ControllerConst.Miracle, new MiracleModel());
    this.views(LayerManager.UI_Main, { MiracleMainView });
    this.views(LayerManager.UI_Popup, {
      MiracleDetailView,
      MiracleBoxView,
      MiracleBuffView,
      MiracleMerchantView,
      MiracleShopView,
      MiracleStateView,
    });
    // Each changes the team or how far it is: what is tapped meanwhile isn't meant for what comes of that.
    const fight: RequestRow<MiracleBody> = {
      oneAtATime: 'team',
      gains: false,
      // The rewards appear in the result after the battle, which is why gains is off for fights;
      // otherwise they would be shown ahead of it. Nothing waits for the playing to end.
      outcome: ({ frst, ob }) =>
        void playThenResult(frst, { result: (isSucceed) => ({ isSucceed, rewardList: ob }) }),
    };
    this.requests<MiracleBody>(
      {
        MIRACLE_LOAD_REQ: { load: '加载上古神迹数据完成' },
        MIRACLE_OPEN_PAGE_REQ: {},
        MIRACLE_ATK_BOSS_REQ: {
          ...fight,
          // The caller names the chapter, but it isn't sent: the body stays empty.
          body: (_chapterId: number) => ({}),
          close: ViewConst.MiracleDetailView,
        },
        MIRACLE_SWEEP_REQ: fight,
        MIRACLE_REVIVE_REQ: { oneAtATime: 'team' },
        MIRACLE_REFRESH_REQ: { oneAtATime: 'team' },
        MIRACLE_BOX_REWARD_REQ: { body: (str: string) => ({ str }) },
        // Who has others drawn can't choose what he hasn't seen.
        MIRACLE_SEL_BUFF_REQ: {
          body: (id: number, idx: number | undefined) => ({ id, idx }),
          // The key holds the chapter: choosing and drawing for chapter 3 share "buff 3" and block
          // each other, while chapter 4 stays free.
          oneAtATime: (id: number) => `buff ${id}`,
        },
        MIRACLE_REFRESH_BUFF_REQ: {
          body: (id: number) => ({ id }),
          oneAtATime: (id: number) => `buff ${id}`,
        },
        MIRACLE_BUY_REQ: { body: (id: number) => ({ id }) },
      },
      { gains: 'ob' },
    );
    this.pushes({ MIRACLE_PUSH: { checked: true, gains: 'ob' } });
    // The level is read once, on construction, so the settings have to be loaded by then.
    gates.set(ViewConst.MiracleMainView, { level: MiracleConfig.getInitValue('openLv') });
    worldBuildings.set('miracleBuild', {
      view: ViewConst.MiracleMainView,
      // A function, so that the mark follows the model each time it is asked for.
      isRed: () => this.model.getAllRed(),
    });
  }
}
