/*
 * Connects the draw for soul treasures with the rest of the game, all of it while the constructor
 * runs. The model is made there, the view is put on the main layer, and three requests, a push, a
 * gate and an island building are registered. The gate's level and day are read from the settings
 * at that moment, whereas the red dot asks the model anew at each call.
 */
import { gates } from '@/common/gates';
import { islandBuildings } from '@/common/hubs/islandBuildings';
import { drawRow } from '@/common/lottery/drawRow';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { LingBaoConfig } from '@/game/module/growth/lingbao/LingBaoConfig';
import { type LbstoreBody, LbstoreConfig } from './LbstoreConfig';
import { LbstoreMainView } from './LbstoreMainView';
import { LbstoreModel } from './LbstoreModel';
import { LbstoreWheel } from './LbstoreWheel';

registerComponents('lbstore', { LbstoreWheel });

/** The draw for soul treasures and their pieces. */
export class LbstoreController extends BaseController<LbstoreModel> {
  constructor() {
    super(ControllerConst.Lbstore, new LbstoreModel());
    this.views(LayerManager.UI_Main, { LbstoreMainView });
    this.requests<LbstoreBody>({
      LBSTORE_LOAD_REQ: { load: '加载Lbstore数据完成' },
      LBSTORE_LOTTERY_REQ: {
        // The main view sends 1 or 10 as the only argument, which goes out as `num`.
        body: (num: number) => ({ num }),
        ...drawRow,
        lateGains: (body) => LbstoreConfig.gainsOf(body),
      },
      LBSTORE_RECORD_REQ: {},
    });
    this.pushes({ LBSTORE_PUSH: {} });
    gates.set(ViewConst.LbstoreMainView, {
      level: LbstoreConfig.getInitValue('openLv'),
      day: LbstoreConfig.getInitValue('severDay'),
      ascension: Number(LingBaoConfig.getInitNumber('imm') > 0),
      texts: { day: 11465, ascension: 11466 },
    });
    islandBuildings.set('flyBuild2', {
      view: ViewConst.LbstoreMainView,
      isRed: () => this.model.dailyFree > 0,
    });
  }
}
