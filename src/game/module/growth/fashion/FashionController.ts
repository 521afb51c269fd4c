/*
 * Ties the fashion module to the framework: its views, its requests, the server messages it
 * listens to, and two hooks through which other code reaches it. All of this is set up in the
 * constructor, so the hooks for figures and jumps exist once the controller has been created.
 * Purchases and unlocks end in a toast with the name of the piece.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { FashionConfig } from '@/common/figure/FashionConfig';
import { figureSources } from '@/common/figure/figureSources';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Rich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { FashionItem } from './FashionItem';
import { FashionModel } from './FashionModel';
import { FashionUpView } from './FashionUpView';
import { FashionView } from './FashionView';

registerComponents('fashion', { FashionItem });

const UNLOCKED = 3146;

/** Clothes, masks, auras and titles: owned, worn and upgraded. */
export class FashionController extends BaseController<FashionModel> {
  constructor() {
    super(ControllerConst.Fashion, new FashionModel());
    this.views(LayerManager.UI_Main, { FashionView });
    this.views(LayerManager.UI_Popup, { FashionUpView });
    // The server expects another key for each action: `cid`, `mid` or `vid` to buy, `wid` to wear,
    // `id` to upgrade. Buying, wearing and upgrading each take a single number, which lets
    // FashionItem treat the kinds alike.
    this.requests({
      FASHION_LOAD_REQ: { load: '加载服装系统数据完成' },
      FASHION_CLOSEBUY_REQ: { body: (cid: number) => ({ cid }), after: tellBought },
      FASHION_MASKBUY_REQ: { body: (mid: number) => ({ mid }), after: tellBought },
      FASHION_VISIONBUY_REQ: { body: (vid: number) => ({ vid }), after: tellBought },
      FASHION_CLOSEWEAR_REQ: { body: (wid: number) => ({ wid }) },
      FASHION_MASKWEAR_REQ: { body: (wid: number) => ({ wid }) },
      FASHION_VISIONWEAR_REQ: { body: (wid: number) => ({ wid }) },
      FASHION_TITLEWEAR_REQ: { body: (wid: number) => ({ wid }) },
      FASHION_CLOTHESUP_REQ: { body: (id: number) => ({ id }) },
      FASHION_MASKUP_REQ: { body: (id: number) => ({ id }) },
      FASHION_VISIONUP_REQ: { body: (id: number) => ({ id }) },
      FASHION_TITLEUP_REQ: { body: (id: number) => ({ id }) },
      FASHION_CLOSEHEAD_REQ: { repeats: true },
      FASHION_CLOSEOPEN_REQ: {
        body: (itemId: number, cid: number) => ({ itemId, cid }),
        // The name comes from the item's `param`, which holds the id of the piece: an item with
        // param 12 announces piece 12. The `cid` that was sent isn't used for it.
        after: (_body, [itemId]: [number]) => tellUnlocked(toNumber(ItemConfig.getItemData(itemId)?.param)),
      },
    });
    this.pushes({
      FASHION_PUSH: { checked: true },
      AVATAR_CREATEROLE_RES: { checked: true, silent: true, merge: ['cs', 'cw'] },
      AVATAR_RESETROLE_RES: { checked: true, silent: true, notifyAs: ProtoType.FASHION_PUSH },
    });
    // A function rather than a value, so each call reads what the model holds at that moment.
    figureSources.worn = () => {
      const { clothesId: cw, maskId: mw, visionId: vw, titleId: tw, hideHairDec: hi } = this.model;
      return { cw, mw, vw, tw, hi };
    };
    ViewMapUtils.jumps.set(ViewMapingIndex.Fashion, ViewConst.FashionView);
  }
}

/**
 * The id is taken from the arguments of the request, not from the answer.
 */
const tellBought = (_body: unknown, [id]: [number]) => tellUnlocked(id);

/**
 * An id without a row in the tables stays silent.
 */
function tellUnlocked(id: number): void {
  const piece = FashionConfig.getFashionConf(id);
  if (piece) toast(UNLOCKED, new Rich(piece.name));
}
