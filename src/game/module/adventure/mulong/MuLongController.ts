/*
 * Sets up dragon herding in one constructor: the model, its views, the requests and the push, and
 * the entries in shared registries. Those entries are callbacks that read the model when they are
 * called, so they follow later changes without being registered again.
 */
import { itemUpdates } from '@/common/bag/itemUpdates';
import { DataIdKind } from '@/common/config/DataIdKind';
import { gates } from '@/common/gates';
import { cavePlaces } from '@/common/hubs/cavePlaces';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { holdings } from '@/common/item/holdings';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { MuLongBagView } from './MuLongBagView';
import { MuLongConfig } from './MuLongConfig';
import { MuLongModel } from './MuLongModel';
import { MuLongStoreView } from './MuLongStoreView';
import { MuLongTips } from './MuLongTips';
import { MuLongView } from './MuLongView';

/** Dragon herding: a herd goes out for a while, and what it yields is traded for rewards. */
export class MuLongController extends BaseController<MuLongModel> {
  constructor() {
    super(ControllerConst.MuLong, new MuLongModel());
    this.views(LayerManager.UI_Main, { MuLongView, MuLongStoreView, MuLongBagView, MuLongTips });
    this.requests({
      DAGHUNT_LOAD_REQ: { load: '加载牧龙数据完成' },
      DAGHUNT_START_REQ: {},
      DAGHUNT_PRU_REQ: { gains: 'ob' },
      DAGHUNT_BUY_REQ: { body: (type: number) => ({ type }) },
      DAGHUNT_STORE_REQ: { body: (num: number, gid: Numeric) => ({ num, gid }), gains: 'ob' },
    });
    this.pushes({ DAGHUNT_PUSH: {} });

    itemUpdates.set('MuLong', {
      keys: ['di'],
      // Counts are absolute: `{ i: 5001, c: 3 }` sets item 5001 to 3 whatever was held, and a
      // count of 0 removes it. A missing `di` becomes an empty list, which leaves the bag as it
      // was.
      take: ({ di }: { di?: ItemVo[] }) => this.model.updateBag(di ?? []),
    });
    holdings.counts.set(DataIdKind.MULONG, (itemId) => this.model.getMulongNum(itemId));
    gates.set(ViewConst.MuLongView, { level: MuLongConfig.getInitValue('openLv') });
    worldBuildings.set('mulongBuild', {
      view: ViewConst.MuLongView,
      // Lit while at least one whole second of herding is left, or while some goods can be traded
      // and the player hasn't turned that reminder off.
      isRed: () => this.model.isAddMLBtnEff(),
    });
    cavePlaces.set('hmmcImg', ViewConst.MuLongView);
  }
}
