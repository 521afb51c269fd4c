/*
 * Connects the soul pages with the server and the rest of the client. The constructor registers
 * two views on the main layer, two requests and one push, then enters the main page in the shared
 * page list and in the jump map. The page's red mark is read from the model that is created here.
 */
import '@/game/module/growth/shared/components';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { ItemUtils } from '@/common/ItemUtils';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { meridianPages } from '@/game/module/growth/shared/meridianPages';
import { ShenhunGiftView } from './ShenhunGiftView';
import { ShenhunModel } from './ShenhunModel';
import { ShenhunView } from './ShenhunView';

/** Where a pack went: 2 is the mail, when the bag was full. */
const BY_MAIL = 2;
const SENT_BY_MAIL = 9130;

/** The divine soul: eight positions that are raised with one item, and packs of that for sale. */
export class ShenhunController extends BaseController<ShenhunModel> {
  constructor() {
    super(ControllerConst.Shenhun, new ShenhunModel());
    this.views(LayerManager.UI_Main, { ShenHunView: ShenhunView, ShenhunGiftView });
    this.requests({
      SOUL_LOAD_REQ: { load: '加载神魂数据完成' },
      SOUL_UP_REQ: { body: (pos: number) => ({ pos }), repeats: true },
    });
    this.pushes<{ bom?: number; ob?: ItemPair[] }>({
      SOUL_PUSH: {
        // Mail goes first: a push with `bom` 2 shows only the notice, even if it also carries
        // items. Without `ob` nothing is shown.
        after: ({ bom, ob }) => {
          if (bom === BY_MAIL) toast(SENT_BY_MAIL);
          else if (ob) ItemUtils.showItems(ob);
        },
      },
    });
    // This is a function so that `isRed` is worked out at each call; a plain array would keep the
    // value from construction.
    meridianPages.soul = () => [
      {
        id: ViewConst.ShenHunView,
        view: ShenhunView,
        module: ControllerConst.Shenhun,
        caption: '神魂',
        title: 'sh_fonts_title_png',
        isRed: this.model.isShenhunEff(),
      },
    ];
    ViewMapUtils.jumps.set(ViewMapingIndex.ShenHunView, ViewConst.ShenHunView);
  }
}
