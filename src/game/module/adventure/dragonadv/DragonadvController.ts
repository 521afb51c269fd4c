/*
 * Ties the map adventure together: it registers the cells and views, and declares how each request
 * is built and how its reply reaches the model. A view sends a request by its id, the row here
 * turns the arguments into a body, and the reply is merged into the one `DragonadvModel` that the
 * views read. Rows without a `merge` of their own leave that to the base controller.
 */
import { TipsConfig } from '@/common/config/TipsConfig';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { Rich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { RequestRow } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { DragonadvChapter } from './DragonadvChapter';
import { DragonadvMapView } from './DragonadvMapView';
import { type AdventureBody, DragonadvModel } from './DragonadvModel';
import { DragonadvStoreItem } from './DragonadvStoreItem';
import { DragonadvStoreView } from './DragonadvStoreView';
import { DragonadvTaskItem } from './DragonadvTaskItem';
import { DragonadvTaskView } from './DragonadvTaskView';
import { DragonadvView } from './DragonadvView';
import { DragonStoreView } from './DragonStoreView';
import { FengYaoItem } from './FengYaoItem';
import { FengYaoView } from './FengYaoView';
import { FYbclqItem } from './FYbclqItem';
import { FYbclqView } from './FYbclqView';
import { FYxqlyView } from './FYxqlyView';
import { FYyssjItem } from './FYyssjItem';
import { FYyssjView } from './FYyssjView';
import { SendSellAdvView } from './SendSellAdvView';
import { SoulOutAdvView } from './SoulOutAdvView';

/**
 * The status of a reply that calls for no tip.
 */
const AGREED = 200;

// Runs as the module loads, so the cells are known before the constructor declares the views.
registerComponents('dragonadv', {
  DragonadvChapter,
  DragonadvStoreItem,
  DragonadvTaskItem,
  FengYaoItem,
  FYbclqItem,
  FYyssjItem,
});

/** The map adventure: chapters that the player flies through, their sealed bosses, a store and an idle sweep. */
export class DragonadvController extends BaseController<DragonadvModel> {
  constructor() {
    super(ControllerConst.Dragonadv, new DragonadvModel());
    this.views(LayerManager.UI_Main, {
      Dragonadv: DragonadvView,
      DragonadvStore: DragonadvStoreView,
      DragonadvMap: DragonadvMapView,
      SoulOutAdv: SoulOutAdvView,
    });
    this.views(LayerManager.UI_Popup, {
      DragonadvTask: DragonadvTaskView,
      SendSellAdv: SendSellAdvView,
      DragonStoreView,
      FengYaoView,
      FYbclqView,
      FYxqlyView,
      FYyssjView,
    });
    // What came of an event shows once its fight has been seen.
    const happening = (replyId: number): RequestRow<AdventureBody> => ({
      body: (x: number, y: number, opt: number) => ({ x, y, opt }),
      replay: 'rst',
      notify: false,
      // Two requests share this row, so each hands in the id of its own reply for the model to
      // announce.
      outcome: () => this.model.notify(replyId),
    });
    // Beginning a run and beginning a sweep share the key `run`, so neither can start while the
    // other still waits for its answer.
    this.requests<AdventureBody>(
      {
        DADV_LOAD_REQ: { load: '加载仙界历练数据完成' },
        DADV_MOVE_REQ: {
          body: (x: number, y: number) => ({ x, y }),
          repeats: true,
          // The reply needn't say again where he stands now.
          merge: (body, [x, y]: [x?: number, y?: number]) => {
            const { dvo } = this.model;
            // The cell comes from the request's own arguments. They are compared with undefined
            // because a plain truth test would also drop a coordinate of 0.
            if (dvo && x !== undefined && y !== undefined) dvo.p = { x, y };
            this.model.updateData(body);
          },
        },
        // A second chapter would take the place of the run that is just beginning.
        DADV_RESET_REQ: { body: (cid: number) => ({ cid }), oneAtATime: 'run' },
        DADV_EVENT_REQ: happening(ProtoType.DADV_EVENT_RES),
        DADV_FIGHT_REQ: happening(ProtoType.DADV_FIGHT_RES),
        DADV_SWEEPSTART_REQ: { body: (cid: number) => ({ cid }), oneAtATime: 'run' },
        DADV_SWEEPPRU_REQ: {},
        DADV_SWEEPSTOP_REQ: {
          // The reply goes in first, so `endSweep` works on the model as the server last described
          // it.
          merge: (body) => {
            this.model.updateData(body);
            this.model.endSweep();
          },
        },
        DADV_SWEEPSEL_REQ: { body: (ds: number) => ({ ds }) },
        DADV_SWEEPSELLRES_REQ: { body: (ids: string) => ({ ids }) },
        DADV_SUPPLY_REQ: { body: (id: number) => ({ id }) },
        DADV_SUPPLYALL_REQ: {
          merge: (body) => {
            this.model.updateData(body);
            // A missing status, 0 and 200 all stay silent. Any other is looked up, and shows only
            // if the tips have a text for it.
            const tip = body.st && body.st !== AGREED && TipsConfig.getTipContent(body.st);
            if (tip) services.toast(new Rich(tip));
          },
        },
        DADV_SUCK_REQ: {},
        DADV_SUCKREWARD_REQ: {
          merge: (body) => {
            // Cleared before the merge, so that a value set by the reply survives; the other way
            // round would wipe it.
            this.model.stVo = undefined;
            this.model.updateData(body);
          },
        },
        DADV_SUCKITEM_REQ: { body: (cid: number) => ({ cid }), close: ViewConst.ItemConsume },
        DADV_BOSSTASK_REQ: {
          // The key below holds the task's id, so two different tasks can be answered at the same
          // time.
          body: (uid: Numeric, opt: number) => ({ uid, opt }),
          // A second answer would be paid too.
          oneAtATime: (uid: Numeric) => `task ${uid}`,
          merge: ({ f }, [uid]) => {
            // Without `f` in the reply the task stays in the model.
            if (f) this.model.dropTask(uid);
          },
          // Listeners get the option before the id, the reverse of the request's arguments.
          notify: ({ f }, [uid, option]) => [f, option, uid],
          replay: 'rst',
        },
        DADV_RMDBOSSTASK_REQ: { body: (uid: Numeric) => ({ uid }) },
        DADV_STORE_REQ: { body: (gid?: number, num?: number) => ({ gid, num }) },
      },
      { gains: 'ob' },
    );
    this.pushes({ DADV_PUSH: {} });

    // Lets the building of this name on the world map lead to the main view.
    worldBuildings.set('dragonadvBuild', { view: ViewConst.Dragonadv });
  }

  /** The load tells the times anew. */
  override onReset(): void {
    this.model.clear();
  }
}
