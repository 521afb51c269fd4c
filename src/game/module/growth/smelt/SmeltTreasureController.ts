/*
 * Ties the furnace to the server and to the places that lead to it. The constructor registers
 * three views, the requests for loading, drawing, exchanging, sorting and collecting, and one
 * push. It then adds the furnace to the shared maps for gates, jumps, island buildings and shop
 * routes. The functions left in those maps read the config or the model when they are called, not
 * at construction.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import { islandBuildings } from '@/common/hubs/islandBuildings';
import { shopRoutes } from '@/common/hubs/shopRoutes';
import { ItemUtils } from '@/common/ItemUtils';
import { drawRow } from '@/common/lottery/drawRow';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { gateOf } from '@/game/module/growth/shared/gateOf';
import { SmeltFurnace } from './SmeltFurnace';
import { SmeltTreasureBagView } from './SmeltTreasureBagView';
import { SmeltTreasureConfig } from './SmeltTreasureConfig';
import { SmeltTreasureItemShowView } from './SmeltTreasureItemShowView';
import { type SmeltBody, SmeltTreasureModel } from './SmeltTreasureModel';
import { SmeltTreasureView } from './SmeltTreasureView';

const BAG_FULL = 3145;
const EXCHANGED = 3494;

// Runs as the module loads, so the component is registered before a controller can be constructed.
registerComponents('smelt', { SmeltFurnace });

/** The smelting furnace of the ascended: a draw with a bag and an exchange of its own. */
export class SmeltTreasureController extends BaseController<SmeltTreasureModel> {
  constructor() {
    super(ControllerConst.SmeltTreasure, new SmeltTreasureModel());
    this.views(LayerManager.UI_Main, {
      SmeltTreasure: SmeltTreasureView,
      SmeltTreasureItemShow: SmeltTreasureItemShowView,
      SmeltTreasureBag: SmeltTreasureBagView,
    });
    this.requests<SmeltBody>({
      LIANBAO_LOAD_REQ: { load: '加载炼宝阁数据完成', silent: true },
      LIANBAO_DRAW_REQ: {
        // The order matters: a key in `drawRow` replaces one written above the spread, while
        // `lateGains` and `close` below it win over the shared row.
        body: (isFive: boolean, type: number) => ({ isFive, type }),
        ...drawRow,
        // A reply with five prizes yields six entries, the last being the bonus times five; a
        // reply without prizes yields none.
        lateGains: (body) => SmeltTreasureConfig.gainsOf(body),
        close: ViewConst.ItemConsume,
      },
      LIANBAO_EXCHANGE_REQ: { body: (id: number, num: number) => ({ id, num }), toast: EXCHANGED },
      LIANBAO_SORT_REQ: {},
      LIANBAO_COLLECT_REQ: {
        after: ({ c }) => {
          // A missing or empty `c` passes in silence.
          if (c?.length) toast(BAG_FULL);
        },
      },
    });
    this.pushes({ LIANBAO_UPDATE_RES: { checked: true } });
    gates.set(ViewConst.SmeltTreasure, gateOf(SmeltTreasureConfig.init));
    ViewMapUtils.jumps.set(ViewMapingIndex.SmeltTreasure, ViewConst.SmeltTreasure);
    islandBuildings.set('flyBuild4', {
      view: ViewConst.SmeltTreasure,
      // Only the ticket for a single draw counts here; holding enough of the substitute currency
      // does not light the mark.
      isRed: () => ItemUtils.isItemEnough(SmeltTreasureConfig.priceOf(1).ticket),
    });
    shopRoutes.set(NewShopType.FABAO, {
      request: ProtoType.LIANBAO_EXCHANGE_REQ,
      bought: (id) => this.model.exchanges[id],
    });
  }
}
