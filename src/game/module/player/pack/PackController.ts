/*
 * Connects the bag to the server, to its screens and to the rest of the game. The constructor
 * registers views, describes each request by how its arguments become a message and what follows
 * the reply, and enters the bag in the shared tables for guides, jumps, menus and holdings. Item
 * pushes take a path of their own: the update is shared out among the models that own its parts
 * before the other models are notified.
 */
import { itemUpdates, takeItemUpdate } from '@/common/bag/itemUpdates';
import type { PackIconItem } from '@/common/bag/PackIconItem';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { DataIdKind } from '@/common/config/DataIdKind';
import { EffectType } from '@/common/config/EffectType';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ItemConfig } from '@/common/config/ItemConfig';
import { MainiconIds } from '@/common/config/MainiconIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { guide } from '@/common/guidedScreens';
import { menuButtons } from '@/common/hubs/menuButtons';
import { sideIcons } from '@/common/hubs/sideIcons';
import { holdings } from '@/common/item/holdings';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { CaculatorView } from './CaculatorView';
import { ChooseItemRenderer } from './ChooseItemRenderer';
import { ChooseItemView } from './ChooseItemView';
import { EquipSlot } from './EquipSlot';
import { ItemConsumeView } from './ItemConsumeView';
import { ItemDetailView } from './ItemDetailView';
import { ItemGetText } from './ItemGetText';
import { ItemSources } from './ItemSources';
import { PackModel, type PackNews, type PackReply } from './PackModel';
import { PackSaleBtn } from './PackSaleBtn';
import { PackSaleView } from './PackSaleView';
import { PackStorageView } from './PackStorageView';
import { PackView } from './PackView';
import { tellUse } from './tellUse';

const EXPANDED = 3142;

// Runs when the module is loaded, so the classes are registered before a controller is
// constructed.
registerComponents('pack', { ChooseItemRenderer, EquipSlot, ItemGetText, ItemSources, PackSaleBtn });

/** The bag, and the one push by which the server reports what has become of all that the player holds. */
export class PackController extends BaseController<PackModel> {
  constructor() {
    super(ControllerConst.Pack, new PackModel());
    this.views(LayerManager.UI_Main, {
      PackView,
      PackSale: PackSaleView,
      ItemConsume: ItemConsumeView,
      PackStorage: PackStorageView,
    });
    this.views(LayerManager.UI_Popup, {
      Caculator: CaculatorView,
      ItemDetail: ItemDetailView,
      ChooseItemView,
    });
    this.requests<PackReply>({
      ITEM_LOAD_DATA_REQ: { load: '加载背包数据完成', silent: true },
      ITEM_BACKPACK_USE_REQ: {
        // The body functions name the positional arguments of a request, so their order must match
        // that of the callers.
        body: (useId: number, useNum: number, ci: number) => ({ useId, useNum, ci }),
        gains: 'o',
        // The number in the message comes from the reply and the item id from the original
        // arguments. If there is no text, no toast appears.
        after: ({ un }, [itemId]) => {
          const text = tellUse(Number(itemId), Number(un));
          if (text) services.toast(text);
        },
      },
      ITEM_BACKPACK_CAPUP_REQ: {
        body: (capNum: number) => ({ capNum }),
        oneAtATime: true,
        gains: 'o',
        // The number of grids is taken from the request's arguments, not from the reply: asking
        // for 5 reports 5.
        toast: (_body, [grids]: [number]) => trRich(EXPANDED, grids),
        close: ViewConst.PackStorage,
      },
      ITEM_BACKPACKZL_REQ: {},
      ITEM_BACKPACKSELL_REQ: {
        body: (itemId: number, num: number, ci: number) => ({ itemId, num, ci }),
        gains: 'o',
      },
      ITEM_BACKPACK_SELBAG_REQ: {
        // ChooseItemView passes place and choice already raised by one, so the first place and the
        // third thing arrive here as ci 1 and sel 3.
        body: (itemId: number, num: number, ci: number, sel: number) => ({ itemId, num, ci, sel }),
        gains: 'o',
      },
      DRAGON_TRESELL_REQ: {
        // This sale goes by uid instead of item id and count. It is announced under the ordinary
        // sale's reply id, so a view that waits for that id, as ItemConsumeView does to reset its
        // stepper, reacts to both.
        body: (uid: Numeric | null | undefined, ci: number) => ({ uid, ci }),
        gains: 'ob',
        notifyAs: ProtoType.ITEM_BACKPACKSELL_RES,
      },
    });
    this.pushes<PackNews>({
      ITEM_UPDATE_PUSH: { merge: (body) => this.#update(body), notify: (body) => [body] },
      ITEM_RESET_PUSH: {},
    });
    this.#fillHoldings();
    guide<PackView>(ViewConst.PackView, {
      id: 30001,
      fingers: {
        // The finger targets are functions because the cells change with the bag's content; each
        // is looked up when the guide asks for it.
        [GuideFingerIds.pack_strengthen]: ({ sealculBtn }) => sealculBtn,
        [GuideFingerIds.pack_sort]: ({ grid }) => grid.sortButton.sortBtn,
        [GuideFingerIds.pack_item]: ({ grid }) => findThing(grid, EffectType.MEDICINE),
        [GuideFingerIds.pack_book]: ({ grid }) => findThing(grid, EffectType.GONG),
        [GuideFingerIds.pack_equip]: ({ grid }) =>
          (grid.list.cells as PackIconItem[]).find(({ data }) => data.type === DataIdKind.EQUIPMENT),
      },
    });
    guide<ItemConsumeView>(ViewConst.ItemConsume, {
      fingers: { [GuideFingerIds.item_use]: ({ useBtn }) => useBtn },
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.PackView, ViewConst.PackView);
    menuButtons.set(BottomBtnIds.QianKunDai, {
      picture: 'qk',
      popupOf: BottomBtnIds.PACK,
      view: ViewConst.PackView,
    });
    sideIcons.set(MainiconIds.bb, { view: ViewConst.PackView });
  }

  /** All have taken their part when the first screen hears of it. */
  #update(body: PackNews): void {
    // Gives back the names of the other controllers to be told. The bag's own model is updated
    // next, and the notifications come last; a controller without a model is skipped.
    const others = takeItemUpdate(body);
    this.model.updateData(body);
    for (const name of others)
      App.ControllerManager.getControllerModel(ControllerConst[name])?.notify(
        ProtoType.ITEM_UPDATE_PUSH,
        body,
      );
  }

  /**
   * Lets shared code ask about the bag through holdings without importing this module. The
   * closures read the model at each call, so the answers stay current. The fallback for the grids
   * replaces only a missing number: a count of 0 stays 0.
   */
  #fillHoldings(): void {
    holdings.counts.set(DataIdKind.ITEM, (itemId) => this.model.getItemNum(itemId));
    holdings.bag.hasSpace = (items, all) => this.model.getIsHasSpace(items, all);
    // Before the bag is loaded the server alone knows.
    holdings.bag.grids = () => this.model.getEmptyGrid() ?? 1;
    // The bag's push can also carry avatar data under this key. The entry passes it on to the
    // avatar's model, which is looked up at each update and not while this controller is being
    // constructed.
    itemUpdates.set('Avatar', {
      keys: ['ua'],
      take: ({ ua }) =>
        App.ControllerManager.getControllerModel(ControllerConst.Avatar).updateAvatarData(ua as object),
    });
  }
}

/**
 * Returns the first cell in list order whose item has the given effect type, or undefined if there
 * is none. A cell whose item has no config row yields NaN, which equals no effect, so it is passed
 * over.
 */
function findThing({ list }: PackView['grid'], effect: number): PackIconItem | undefined {
  return (list.cells as PackIconItem[]).find(
    ({ data }) => Number(ItemConfig.getItemData(data.tid ?? undefined)?.effecttype) === effect,
  );
}
