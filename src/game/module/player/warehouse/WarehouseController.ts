/*
 * Sets up the warehouse in its constructor: the view, the requests with the bodies they send, the
 * push, and two entries in registries shared with other modules. The requests made by the view,
 * such as sorting and withdrawing all, are declared here.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { menuButtons } from '@/common/hubs/menuButtons';
import { holdings } from '@/common/item/holdings';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { PackWarehouseView } from './PackWarehouseView';
import { EVERYTHING, WarehouseModel } from './WarehouseModel';

const STORED = 12705;
const TAKEN_OUT = 12706;

/** The second store of the player, beside the bag. */
export class WarehouseController extends BaseController<WarehouseModel> {
  constructor() {
    super(ControllerConst.Warehouse, new WarehouseModel());
    this.views(LayerManager.UI_Main, { PackWarehouseView });
    this.requests(
      {
        STORAGE_LOAD_REQ: { load: '加载仓库数据完成' },
        STORAGE_DEPOSIT_REQ: {
          // Callers pass three plain numbers by position, so a swapped pair would still compile.
          // Arguments 3, 101 and 5 become ceilId 3, itemId 101 and itemNum 5.
          body: (ceilId: number, itemId: number, itemNum: number) => ({ ceilId, itemId, itemNum }),
          toast: STORED,
        },
        STORAGE_WITHDRAW_REQ: {
          body: (ceilId: number, itemId: number, itemNum: number) => ({ ceilId, itemId, itemNum }),
          toast: TAKEN_OUT,
        },
        STORAGE_WITHDRAW_ALL_REQ: { body: (t: number) => ({ t }), toast: TAKEN_OUT },
        STORAGE_ORGANIZE_REQ: {},
        STORAGE_SELLITEM_REQ: {
          body: (ceilId: number, itemId: number, sellNum: number) => ({ ceilId, itemId, sellNum }),
        },
      },
      { gains: 'ob' },
    );
    this.pushes({ STORAGE_PUSH: { gains: 'ob' } });
    // The list is built from the model at each call, so it follows later updates. Before the grids
    // are loaded it is empty, and an emptied grid is listed with its `num` of 0.
    holdings.warehouse = () =>
      this.model.getGridDataByType(EVERYTHING).map(({ tid, num }) => ({ tid: Number(tid), num }));
    menuButtons.set(BottomBtnIds.WAREHOUSE, {
      picture: 'ck',
      popupOf: BottomBtnIds.PACK,
      view: ViewConst.PackWarehouseView,
    });
  }
}
