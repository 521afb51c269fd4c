/*
 * Wires the world tree into the game: its components, views, requests and pushes, and its entries
 * in the shared tables of buildings and shops. A blessing sends a place and a cost, and both its
 * success and one kind of refusal remove the prayer at that place from the model. The building's
 * entry picks the view by the model's phase, and the shop's entry reads what was bought from the
 * same model.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { shopRoutes } from '@/common/hubs/shopRoutes';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { BlessBookGiveItem } from './BlessBookGiveItem';
import { BlessBookPrayItem } from './BlessBookPrayItem';
import { BlessBookView } from './BlessBookView';
import { BlessGiveSelView } from './BlessGiveSelView';
import { BlessGiveView } from './BlessGiveView';
import { BlessPrayView } from './BlessPrayView';
import { WorldTreeHead } from './WorldTreeHead';
import { WorldTreeModel } from './WorldTreeModel';

registerComponents('worldtree', { BlessBookGiveItem, BlessBookPrayItem, WorldTreeHead });

const PRAYED = 1305;
const NO_TIME_TO_PRAY = 1306;
const NO_TIME_TO_BLESS = 1337;

/** Refusals: in the other phase, and of a prayer that is no longer there. */
const WRONG_PHASE = 552;
const PRAYER_GONE = 555;

/** The world tree, under which players pray at one time of day and bless each other's prayers at another. */
export class WorldTreeController extends BaseController<WorldTreeModel> {
  constructor() {
    super(ControllerConst.WorldTree, new WorldTreeModel());
    this.views(LayerManager.UI_Popup, {
      BlessPray: BlessPrayView,
      BlessGive: BlessGiveView,
      BlessGiveSel: BlessGiveSelView,
      BlessBook: BlessBookView,
    });
    this.requests({
      WORLDTREE_LOAD_REQ: { load: '加载世界树完成' },
      WORLDTREE_PRAY_REQ: {
        body: (type: number) => ({ type }),
        toast: PRAYED,
        states: { [WRONG_PHASE]: NO_TIME_TO_PRAY },
      },
      WORLDTREE_BLESSING_REQ: {
        body: (pos: number, cost: number) => ({ pos, cost }),
        // The place comes from the request's arguments, not from the answer. The prayer is removed
        // before the body is merged, so that prayers the body may bring are not removed with it.
        merge: (body, [place]) => {
          this.model.setProyvoBlessed(Number(place));
          this.model.updateData(body);
        },
        gains: 'ob',
        states: { [WRONG_PHASE]: NO_TIME_TO_BLESS },
        refused: (_body, [place], { head }) => {
          // Only PRAYER_GONE changes the model: if the prayer at place 3 is gone, place 3 is
          // emptied. After WRONG_PHASE the prayers stay as they are.
          if (head.state !== PRAYER_GONE) return;
          this.model.setProyvoBlessed(Number(place));
          // setProyvoBlessed only replaces the prayers and tells nobody, so the views have to be
          // notified here.
          this.model.notify(head.protoType);
        },
      },
      WORLDTREE_REFRESH_REQ: {},
      WORLDTREE_EXCHANGE_REQ: { body: (id: number, num: number) => ({ id, num }), gains: 'ob' },
      WORLDTREE_CLAIM_REQ: { gains: 'ob' },
    });
    this.pushes({ WORLDTREE_PUSH: {} });
    worldBuildings.set('treeBtn', {
      view: ViewConst.BlessPray,
      // The phase is read at each entry, so the same building leads to praying at one time and to
      // blessing at another.
      enter: () => void App.ViewManager.open(this.model.isPray ? ViewConst.BlessPray : ViewConst.BlessGive),
    });
    shopRoutes.set(NewShopType.WORLDTREE, {
      request: ProtoType.WORLDTREE_EXCHANGE_REQ,
      bought: (id) => this.model.getExchangeNum(id),
    });
  }
}
