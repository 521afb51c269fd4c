/*
 * Ties the meridians' model to its controller id, puts the hub and the shop on the main layer,
 * declares the requests and sets the hub's gate. What a purchase reports depends on the model's
 * bom, so the reply must have reached the model before the purchase callbacks run.
 */
import { gates } from '@/common/gates';
import { registerComponents } from '@/engine/ui/registry';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { gateOf } from '@/game/module/growth/shared/gateOf';
import { MeridianMainView } from './MeridianMainView';
import { MeridianShopView } from './MeridianShopView';
import { QijingbamaiConfig } from './QijingbamaiConfig';
import { INTO_BAG, QijingbamaiModel } from './QijingbamaiModel';
import { QjbmTextItem } from './QjbmTextItem';

const SENT_BY_MAIL = 10151;

// Runs once on import, before a controller can be constructed.
registerComponents('meridian', { QjbmTextItem });

/** The meridians, opened point by point, and the hub that they share with the soul and the paths. */
export class QijingbamaiController extends BaseController<QijingbamaiModel> {
  constructor() {
    super(ControllerConst.Qjbm, new QijingbamaiModel());
    this.views(LayerManager.UI_Main, { MeridianMainView, MeridianShopView });
    this.requests<{ ob?: ItemPair[] }>({
      MERIDIANS_LOAD_REQ: { load: '加载筋脉数据完成' },
      MERIDIANS_UPGRADE_REQ: {},
      MERIDIANS_BUY_REQ: {
        body: (id: number) => ({ id }),
        // Gives false for a bag that went by mail, so ob counts as gained only with bom at 1.
        gains: ({ ob }) => this.model.bom === INTO_BAG && ob,
        // With bom at 1 the test ends there; another value, such as the initial 0, shows the
        // toast.
        after: () => this.model.bom === INTO_BAG || toast(SENT_BY_MAIL),
      },
    });
    gates.set(ViewConst.MeridianMainView, gateOf(QijingbamaiConfig.init));
  }
}
