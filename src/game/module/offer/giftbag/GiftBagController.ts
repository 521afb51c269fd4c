/*
 * Wires the blessing altar into the game: its window, its requests to load and to claim, the
 * pushed updates and its building on the island. The model keeps what the server sends, and both
 * the window and the building's mark are worked out from it.
 */
import { islandBuildings } from '@/common/hubs/islandBuildings';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { GiftBagIcon } from './GiftBagIcon';
import { GiftBagMainView } from './GiftBagMainView';
import { GiftBagModel } from './GiftBagModel';

registerComponents('giftbag', { GiftBagIcon });

/** The blessing altar: bags for money, whose tiers pay as the player grows. */
export class GiftBagController extends BaseController<GiftBagModel> {
  constructor() {
    super(ControllerConst.GiftBag, new GiftBagModel());
    this.views(LayerManager.UI_Main, { GiftBagMainView });
    this.requests({
      GIFTBAG_LOAD_REQ: { load: '加载祈福台数据完成' },
      GIFTBAG_CLAIM_REWARD_REQ: { body: (id: Numeric) => ({ id }), gains: 'ob' },
    });
    this.pushes({ GIFTBAG_UPDATE_RES: { checked: true } });
    // The mark is a function, so the model is asked anew at each call. A silenced bag that is not
    // bought doesn't light it, even with a reached tier.
    islandBuildings.set('flyBuild3', {
      view: ViewConst.GiftBagMainView,
      isRed: () => this.model.isGiftBagEff(),
    });
  }
}
