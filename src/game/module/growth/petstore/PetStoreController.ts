/*
 * Ties the pet draw to the rest of the game: its view, its requests and pushes, the gate that
 * opens it and its red mark on an island building. All of it is registered once, in the
 * constructor.
 */
import { gates } from '@/common/gates';
import { islandBuildings } from '@/common/hubs/islandBuildings';
import { drawRow } from '@/common/lottery/drawRow';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { PetStoreConfig } from './PetStoreConfig';
import { type PetStoreBody, PetStoreModel } from './PetStoreModel';
import { PetStoreView } from './PetStoreView';

/** The pet draw: pieces and materials of pets, by chance. */
export class PetStoreController extends BaseController<PetStoreModel> {
  constructor() {
    super(ControllerConst.PetStore, new PetStoreModel());
    this.views(LayerManager.UI_Main, { PetStore: PetStoreView });
    this.requests<PetStoreBody>({
      PETSTORE_LOAD_REQ: { load: '加载PetStore数据完成' },
      PETSTORE_LOTTERY_REQ: {
        // The order of keys matters: lateGains stands after the spread and wins over one in
        // drawRow, while a body in drawRow would replace this one.
        body: (num: number) => ({ num }),
        ...drawRow,
        lateGains: (body) => this.model.gainsOf(body),
      },
      PETSTORE_RECORD_REQ: { merge: false, notify: false },
    });
    this.pushes({ PETSTORE_PUSH: {} });
    gates.set(ViewConst.PetStore, {
      // Asked anew on each call, whereas level and day are read once here, so the settings must be
      // available before this constructor runs.
      isOpened: () => this.model.iop,
      level: PetStoreConfig.getInitValue('openLv'),
      day: PetStoreConfig.getInitValue('severDay'),
    });
    islandBuildings.set('flyBuild5', { view: ViewConst.PetStore, isRed: () => this.model.isRed() });
  }
}
