/*
 * Wires the production module together: its screens, its requests, the jumps into its buildings
 * and the timers that settle finished work. Replies are merged into `ProductModel`, in full or,
 * for books, wine and ended runs, only the part concerned. Five timers are recorded, two for each
 * craft and one for the book being read; the `follow` callback points them at the model's current
 * countdowns, and when one is over its request goes out. The crafts share the same code and differ
 * in the `CraftKind` they pass.
 */
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { guide } from '@/common/guidedScreens';
import { cavePlaces } from '@/common/hubs/cavePlaces';
import { SettleTimer } from '@/common/SettleTimer';
import { Toast } from '@/common/Toast';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { Countdown } from '@/framework/module/Countdown';
import { follow } from '@/framework/module/hearing';
import type { Answer } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { AmountBar } from './craft/AmountBar';
import { ALCHEMY, type CraftKind, FORGING } from './craft/CraftKind';
import { FormulaSelectView } from './craft/FormulaSelectView';
import { DanFangMainView, LianQiMainView } from './craft/furnaces';
import { MaterialItem } from './craft/MaterialItem';
import { ResearchPanel } from './craft/ResearchPanel';
import { XiuLianDanShuView, XiuLianQiShuView } from './craft/researchViews';
import { ClassificationItem } from './hall/ClassificationItem';
import { DanFangItem } from './hall/DanFangItem';
import { DanyaoChoiceView } from './hall/DanyaoChoiceView';
import { DanFangView, EquipView } from './hall/halls';
import { BookDetailView } from './library/BookDetailView';
import { BookShelf } from './library/BookShelf';
import { BookShelfItem } from './library/BookShelfItem';
import { LibraryView } from './library/LibraryView';
import { ReadingPanel } from './library/ReadingPanel';
import { WuDaoMainView } from './library/WuDaoMainView';
import { WuDaoSelectView } from './library/WuDaoSelectView';
import { MaterialComp } from './MaterialComp';
import { MaterialRow } from './MaterialRow';
import { BuildId, DanFangConst, ProductConst } from './ProductConst';
import { type ProductBody, ProductModel } from './ProductModel';
import { ConcentrateDanAllItem } from './pills/ConcentrateDanAllItem';
import { ConcentrateItem } from './pills/ConcentrateItem';
import { ConcentrateTipView } from './pills/ConcentrateTipView';
import { NingShenOutItem } from './pills/NingShenOutItem';
import { NingShenView } from './pills/NingShenView';
import { UseLine } from './UseLine';
import { WineYuanJiangView } from './wine/exchanges';
import { JiuNiangTips } from './wine/JiuNiangTips';
import { WineAllowance } from './wine/WineAllowance';
import { WineFormulaComp } from './wine/WineFormulaComp';
import { WineFormulaSelectView } from './wine/WineFormulaSelectView';
import { WineJiuLiangView } from './wine/WineJiuLiangView';
import { WineMainView } from './wine/WineMainView';
import { WineMaterialItem } from './wine/WineMaterialItem';
import { WineSelectItem } from './wine/WineSelectItem';
import { WineSelectView } from './wine/WineSelectView';
import { WineView } from './wine/WineView';

const BOOK_OPENED = 3201;
const BOOK_TIP = { isShow: false, size: 24, color: 0x38c435, stroke: 1, strokeCl: 0 };

/** The screens that jumps lead to, by the building that they are in. */
const ROOMS = [
  [BuildId.DAN, ['DanFangMainView', 'DanFang']],
  [BuildId.FORGE, ['LianQiMainView', 'Equip']],
  [BuildId.LIBRARY, ['WuDaoMainView', 'Library']],
  [BuildId.WINE, ['WineMainView', 'Wine']],
] as const;

registerComponents('product', {
  AmountBar,
  BookShelf,
  BookShelfItem,
  ClassificationItem,
  ConcentrateDanAllItem,
  ConcentrateItem,
  DanFangItem,
  MaterialComp,
  MaterialItem,
  MaterialRow,
  NingShenOutItem,
  ReadingPanel,
  ResearchPanel,
  UseLine,
  WineAllowance,
  WineFormulaComp,
  WineMaterialItem,
  WineSelectItem,
});

/** What is made in the cave's buildings: pills, equipment, insight and wine. */
export class ProductController extends BaseController<ProductModel> {
  /** Each asks the server for the outcome when its time is over, whether or not a screen is open. */
  readonly #timers: [timer: SettleTimer, time: () => Countdown][] = [];

  constructor() {
    super(ControllerConst.Product, new ProductModel());
    this.#addViews();
    this.#addRequests();
    this.#addCraft(ALCHEMY);
    this.#addCraft(FORGING);
    // These two ids are handled locally: they change the chosen recipe in the model and send
    // nothing to the server.
    this.registerFunc(DanFangConst.ITEM_ID, (recipeId: number) =>
      this.#choose(ALCHEMY, DanFangConst.ITEM_ID, recipeId),
    );
    this.registerFunc(DanFangConst.LQ_ITEM_ID, (recipeId: number) =>
      this.#choose(FORGING, DanFangConst.LQ_ITEM_ID, recipeId),
    );
    // Only one book is followed, the one in the reading state. With none, a fresh countdown takes
    // the place of the last book's, so the timer doesn't stay tied to a book that is no longer
    // read.
    this.#settle(
      () => this.model.getReadingBook()?.readCd ?? new Countdown(),
      () => this.send(ProtoType.PRODUCT_BOOKPRU_REQ),
    );
    // The countdown is fetched anew on each run, since the object can change: another book has its
    // own `readCd`. Holding on to the first one would leave the timer on an old time.
    follow(this.id, () => {
      for (const [timer, time] of this.#timers) timer.follow(time());
    });
    // A jump goes through `visit`, so if the building doesn't stand yet the player is offered to
    // build it instead of seeing the screen. The same name is the key in both `ViewMapingIndex`
    // and `ViewConst`, so a name added to `ROOMS` must exist in both.
    for (const [buildId, names] of ROOMS) {
      for (const name of names) {
        ViewMapUtils.jumps.set(ViewMapingIndex[name], (page) =>
          this.model.visit(buildId, ViewConst[name], page),
        );
      }
    }
    guide<DanFangMainView>(ViewConst.DanFangMainView, {
      fingers: { [GuideFingerIds.liandan_xiulian_btn]: ({ xlBtn }) => xlBtn },
    });
    cavePlaces.set('ldsImg', ViewConst.DanFangMainView);
    cavePlaces.set('lqfImg', ViewConst.LianQiMainView);
    cavePlaces.set('ycImg', ViewConst.WuDaoMainView);
    cavePlaces.set('jjImg', ViewConst.WineMainView);
  }

  /**
   * The timers are stopped but stay in the list, so the next run of the `follow` callback can use
   * them again.
   */
  override onReset(): void {
    for (const [timer] of this.#timers) timer.stop();
  }

  #addViews(): void {
    // The keys are the names of the screens in `ViewConst`, which is why some differ from their
    // class, such as `DanFang` for `DanFangView`. `ROOMS` refers to the same names.
    this.views(LayerManager.UI_Main, {
      DanFangMainView,
      LianQiMainView,
      FormulaSelectView,
      XiuLianDanShuView,
      XiuLianQiShuView,
      DanFang: DanFangView,
      Equip: EquipView,
      DanyaoChoice: DanyaoChoiceView,
      NingShenView,
      ConcentrateTip: ConcentrateTipView,
      WuDaoMainView,
      WuDaoSelectView,
      Library: LibraryView,
      BookDetail: BookDetailView,
      WineMainView,
      WineFormulaSelectView,
      WineJiuLiangView,
      WineYuanJiangView,
      Wine: WineView,
      WineSelect: WineSelectView,
      JiuNiangTips,
    });
  }

  #addRequests(): void {
    // A function, so that the bag's model is looked up when a reply arrives; this controller can
    // then be constructed without the other one being there.
    const bag = () => App.ControllerManager.getControllerModel(ControllerConst.Pack);
    // Shared by the three requests that learn from an item, a stove or a recipe; they are sent
    // from the item popup, which `close` names.
    const learning = { body: (itemId: number, ci: number) => ({ itemId, ci }), close: ViewConst.ItemConsume };
    // Replies about books and wine say nothing of the stoves, so they leave alone which of those the player has chosen.
    const reading = {
      body: (id: number) => ({ id }),
      // The full `updateData` takes a missing `sh` as "not 1" and would switch off `recommendCli`
      // for both crafts; `updateReading` touches the reading fields alone.
      merge: (body: ProductBody) => this.model.updateReading(body),
      notifyAs: ProductConst.REFRESH_BOOK,
    };
    const wine = {
      body: (id: number) => ({ id }),
      // Here too the narrow merge keeps `recommendCli`. A reply without `wn` leaves the counts as
      // they are.
      merge: (body: ProductBody) => this.model.updateWineNum(body),
    };
    // The gains of an ended run come in `obg`, not in the `ob` that is the default for the
    // requests below. Each craft adds its own `merge`, which hands over just the run, so the rest
    // of the model stays untouched.
    const option = { body: (opt: number) => ({ opt }), gains: 'obg' } as const;
    this.requests<ProductBody>(
      {
        PRODUCT_LOAD_REQ: { load: '加载生产数据完成' },
        PRODUCT_BUILD_REQ: { body: (id: number) => ({ id }) },
        PRODUCT_STOVE_REQ: learning,
        PRODUCT_ALCOPEN_REQ: learning,
        PRODUCT_FRGOPEN_REQ: learning,
        PRODUCT_ALCPRO_REQ: {
          body: (id: number | undefined, num: number, sto: number) => ({ id, num, sto }),
          oneAtATime: true,
        },
        PRODUCT_FRGPRO_REQ: {
          body: (id: number | undefined, num: number, sto: number) => ({ id, num, sto }),
          oneAtATime: true,
        },
        PRODUCT_ALCPROOPT_REQ: { ...option, merge: ({ apVo }) => this.model.alchemy.takeRun(apVo) },
        PRODUCT_FRGPROOPT_REQ: { ...option, merge: ({ fpVo }) => this.model.forging.takeRun(fpVo) },
        PRODUCT_ALCSTART_REQ: { body: (year: number) => ({ year }), oneAtATime: true },
        PRODUCT_FRGSTART_REQ: { body: (year: number) => ({ year }), oneAtATime: true },
        PRODUCT_ALCPRU_REQ: { body: (type: number) => ({ type }) },
        PRODUCT_FRGPRU_REQ: { body: (type: number) => ({ type }) },
        PRODUCT_BOOKOPEN_REQ: {
          ...reading,
          // Stands after the spread on purpose: the later key wins, so this body replaces the one
          // that sends only an id, while `merge` and `notifyAs` are kept.
          body: (itemId: number, ci: number, num: number) => ({ itemId, ci, num }),
          close: ViewConst.ItemConsume,
          // A reply may lack either gain, and the toast then reads 0 for it.
          after: ({ cul = 0, exp = 0 }) =>
            Toast.showTipsDownToUp(trRich(BOOK_OPENED, cul, exp), undefined, BOOK_TIP),
        },
        PRODUCT_BOOKREAD_REQ: { ...reading, oneAtATime: true },
        PRODUCT_BOOKNEXT_REQ: reading,
        PRODUCT_BOOKGET_REQ: reading,
        PRODUCT_BOOKAUTO_REQ: { ...reading, body: () => ({}) },
        PRODUCT_BOOKPRU_REQ: { ...reading, body: () => ({}) },
        PRODUCT_WINE_REQ: wine,
        PRODUCT_WINESHOP_REQ: wine,
        NING_SHEN_REQ: {
          // The answer is a message of the bag, not of production. It is therefore merged into the
          // bag's model, whose listeners are told under that message's own id, and `notify: false`
          // goes with it because nothing in this model has changed.
          body: (quality: number) => ({ quality }),
          reply: 'ITEM_EXPAND_RES',
          merge: (body) => {
            // Updated before notifying, so that listeners read the new contents.
            bag().updateData(body);
            bag().notify(ProtoType.ITEM_EXPAND_RES);
          },
          notify: false,
        },
      },
      { gains: 'ob' },
    );
  }

  /**
   * Records two timers for a craft, one for the run (`cd`) and one for the year of research
   * (`pcd`). Both send the same settle request, and the number passed with it tells the server
   * which of them is over. The craft is looked up through the model each time, by the kind of its
   * stove.
   */
  #addCraft({ stove, requests, timers }: CraftKind): void {
    const craft = () => this.model.craft(stove);
    this.#settle(
      () => craft().cd,
      () => this.send(requests.settle, timers.run),
    );
    this.#settle(
      () => craft().pcd,
      () => this.send(requests.settle, timers.year),
    );
  }

  /**
   * The choice is stored before the notice goes out, since a listener that redraws at once would
   * otherwise still find the old recipe.
   */
  #choose({ stove }: CraftKind, changeId: number, recipeId: number): void {
    this.model.craft(stove).choose(recipeId);
    this.model.notify(changeId);
  }

  /**
   * Only records the pair; no countdown is looked at until the `follow` callback runs. `time` is a
   * function for that reason, and a new kind of timed work needs just one more call of this in the
   * constructor.
   */
  #settle(time: () => Countdown, ask: () => Promise<Answer>): void {
    this.#timers.push([new SettleTimer(ask), time]);
  }
}
