/*
 * Connects the achievement model with its requests, the server's push, two views and the banners.
 * News flows one way: data changes, takeNews yields the ids that have become claimable, and
 * ACHIEVE_UNLOCK is applied for each of them. The model remembers what it has handed out, so
 * whoever calls takeNews uses up the news, even if nothing is shown. The island building and the
 * jump table lead to the same view.
 */
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { islandBuildings } from '@/common/hubs/islandBuildings';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { AchievementConst } from './AchievementConst';
import { AchievementModel } from './AchievementModel';
import { AchieveUnlock } from './AchieveUnlock';
import { FlyUpBuildView } from './FlyUpBuildView';
import { FlyUpLogItem } from './FlyUpLogItem';
import { FlyUpLogView } from './FlyUpLogView';

registerComponents('achievement', { FlyUpLogItem });

/** Goals of the whole way, each with a reward. One that is reached is announced wherever the player is. */
export class AchievementController extends BaseController<AchievementModel> {
  readonly #banners = new AchieveUnlock();

  constructor() {
    super(ControllerConst.Achievement, new AchievementModel());
    this.views(LayerManager.UI_Main, { FlyUpBuild: FlyUpBuildView, FlyUpLog: FlyUpLogView });
    const after = () => this.#announce();
    this.requests(
      {
        // What waits at a login has been announced before.
        ACHIEVE_LOAD_REQ: { load: '加载成就系统完成', after: () => void this.model.takeNews() },
        ACHIEVE_REWARD_REQ: { body: (id: number) => ({ id }) },
        ACHIEVE_ADVERTISE_REWARD_REQ: { body: (id: number, type: number, ad: number) => ({ id, type, ad }) },
      },
      { gains: 'ob', after },
    );
    this.pushes({ ACHIEVE_PUSH: { after } });
    this.registerFunc(AchievementConst.CULIT_YEAR_UPDATE, (isNews: boolean) => {
      // Without news the ids are still taken and dropped, so that the next push doesn't announce
      // them late.
      if (isNews) this.#announce();
      else this.model.takeNews();
      // Goals counted in years are worked out when they are read, so no record changes here;
      // listeners have to be told by hand.
      this.model.notify(ProtoType.ACHIEVE_PUSH);
    });
    this.registerFunc(AchievementConst.ACHIEVE_UNLOCK, (id: number) => {
      // An id that comes before readyNotify is dropped and not kept for later.
      if (App.readyNotify) this.#banners.playUnLock(id);
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.FlyUpBuild, ViewConst.FlyUpBuild);
    islandBuildings.set('flyBuild1', {
      view: ViewConst.FlyUpBuild,
      isRed: () => this.model.isHasAwdsCanGet(),
    });
  }

  /**
   * An id comes up once while it stays claimable; if it stops being so and later is again, it
   * counts as news again.
   */
  #announce(): void {
    for (const id of this.model.takeNews()) this.applyFunc(AchievementConst.ACHIEVE_UNLOCK, id);
  }
}
