/*
 * Connects the beast workshop to the game: cells are registered by name, views are given their
 * layers, requests their bodies, and shared tables their way to the model. Screens send a request
 * with plain arguments, which become the body fields here. Item counts and bag changes bypass the
 * requests and reach BeastModel through holdings and itemUpdates. These hooks are set in the
 * constructor, so they serve the model it has just made.
 */
import { itemUpdates } from '@/common/bag/itemUpdates';
import { DataIdKind } from '@/common/config/DataIdKind';
import { cavePlaces } from '@/common/hubs/cavePlaces';
import { holdings } from '@/common/item/holdings';
import { registerComponents } from '@/engine/ui/registry';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { BeastMainView } from './BeastMainView';
import { BeastModel } from './BeastModel';
import { BeastJGZGameItem } from './boards/BeastJGZGameItem';
import { BeastJGZGameView } from './boards/BeastJGZGameView';
import { BeastJGZItem } from './boards/BeastJGZItem';
import { BeastDetailView } from './parts/BeastDetailView';
import { BeastFontEff } from './parts/BeastFontEff';
import { BeastIcon } from './parts/BeastIcon';
import { BeastTGFGrpView } from './parts/BeastTGFGrpView';
import { BeastBagView } from './workshop/BeastBagView';
import { BeastTGFHSView } from './workshop/BeastTGFHSView';
import { BeastTGFItem } from './workshop/BeastTGFItem';
import { BeastTGFSelView } from './workshop/BeastTGFSelView';
import { BeastTGFSJView } from './workshop/BeastTGFSJView';
import { BeastTGFTFIcon } from './workshop/BeastTGFTFIcon';
import { BeastTGFTFView } from './workshop/BeastTGFTFView';
import { BeastTGFZZView } from './workshop/BeastTGFZZView';

// This runs on import, so the names are registered before a controller is constructed.
registerComponents('beast', {
  BeastFontEff,
  BeastIcon,
  BeastJGZGameItem,
  BeastJGZItem,
  BeastTGFGrpView,
  BeastTGFItem,
  BeastTGFTFIcon,
});

/** The workshop of the mechanical beasts: making, upgrading, talents, tactics boards and recycling. */
export class BeastController extends BaseController<BeastModel> {
  constructor() {
    super(ControllerConst.Beast, new BeastModel());
    this.views(LayerManager.UI_Main, {
      BeastMainView,
      BeastTGFZZView,
      BeastTGFSJView,
      BeastTGFTFView,
      BeastTGFHSView,
    });
    this.views(LayerManager.UI_Popup, { BeastDetailView, BeastTGFSelView, BeastBagView, BeastJGZGameView });
    // A body function maps the request's arguments to the fields that are sent: board 1 and
    // position 2 become { cid: 1, pos: 2 }.
    this.requests({
      MACHINE_LOAD_REQ: { load: '加载machine数据完成' },
      MACHINE_CREATE_REQ: { body: (tid: number) => ({ tid }) },
      MACHINE_UPGRADE_MAC_REQ: { body: (uid: Numeric | undefined) => ({ uid }), repeats: true },
      MACHINE_UPGRADE_TALENT_REQ: { body: (id: number) => ({ id }) },
      MACHINE_UPGRADE_TACTIC_REQ: { body: (cid: number, pos: number) => ({ cid, pos }) },
      MACHINE_RECYCLE_REQ: { body: (uid: Numeric | undefined) => ({ uid }) },
      MACHINE_CHOOSE_REQ: { body: (itemId: number, choose: number) => ({ itemId, choose }) },
      MACHINE_RANDOM_REQ: { body: (itemId: number) => ({ itemId }) },
    });
    // The count is looked up when asked for, and an item that the bag has never held counts as 0.
    holdings.counts.set(DataIdKind.Beast, (itemId) => this.model.getItemNum(itemId));
    // The numbers under um are totals, not differences: updateBag overwrites the count. A 0 stays
    // as an entry, which getItemByType leaves out of the grids.
    itemUpdates.set('Beast', { keys: ['um'], take: ({ um }) => this.model.updateBag(um as ItemVo[]) });
    cavePlaces.set('jgsImg', ViewConst.BeastMainView);
  }
}
