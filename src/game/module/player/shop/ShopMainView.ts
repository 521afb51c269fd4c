/*
 * Shows the store, where a main tab, a store within it and a floor of that store decide what fills
 * the list. These three are the state of the view: `#showMainTab` sets all of them, `#showStore`
 * changes the store and `#climb` the floor, and each leads to `refreshSoon`. `refresh` then draws
 * everything from that state and the model, either the products for money or one floor of goods.
 * The mark for news is dealt with on opening and once more on closing.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { ShopBigType } from '@/common/config/ShopBigType';
import { ShopType } from '@/common/config/ShopType';
import { setShown } from '@/common/display/setShown';
import { openHostPage } from '@/common/openHostPage';
import { playerSources } from '@/common/playerSources';
import { memberPrice } from '@/common/products';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { accMul } from '@/framework/helpers/decimals';
import { sortList } from '@/framework/helpers/sortList';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { byItself } from '@/framework/module/byItself';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { hasDiscount, inOrder, wayUp } from './floors';
import type { ShopModel } from './ShopModel';
import { StoreConfig } from './StoreConfig';
import { isSale } from './sale';

const NAME = 3002;
const FLOOR = 6111;
const TIP = 6114;
const LOCKED = 6121;
const DISCOUNT = 10357;
const MEMBERS_SAVE = 13395;
const TO_MEMBERS = 13394;

/**
 * Has to keep the order of the names in `stores`, because the tabs pair the two lists by position.
 */
const STORES = [ShopType.LBG, ShopType.CSG, ShopType.SWS, ShopType.XYF, ShopType.CZ];

/** How the two main tabs differ: their names and those of their stores, the look, and the second currency. */
const mainTabs = {
  [ShopBigType.FS]: {
    name: 10177,
    stores: [6106, 6107, 6108, 6109, 6110],
    tabs: TabBtnType.TAB_BTN2,
    background: 'sc_bg_scdt_png',
    currency: ItemIds.prestige,
  },
  [ShopBigType.XS]: {
    name: 10178,
    stores: [6173, 6174, 6175, 6176, 6110],
    tabs: TabBtnType.TAB_BTN12,
    background: 'sc_bg_scdt2_png',
    currency: ItemIds.FAIRYJADE,
  },
} as const;

type MainType = keyof typeof mainTabs;

/** The store: four stores of several floors, and what is sold for money. */
export class ShopMainView extends skinned(BaseView<ShopModel>, 'ShopMainSkin') {
  #mainType: MainType = ShopBigType.FS;
  #kind: number = ShopType.LBG;
  /** The floor on which the player is in each store. */
  #floors: Record<number, number> = {};

  override open(kind: number = ShopType.LBG, floor = 1, mainType?: MainType): void {
    super.open(kind, floor, mainType);
    this.#seeNews();
    this.fullDlg.setBackHandler(() => App.ViewManager.closeScenceUi());

    // Two conditions have to hold: the player has ascended, and the server has switched the second
    // tab on with `isShow`.
    const hasSecond = playerSources.hasAscended() && Boolean(this.model.isShow);
    setShown(this.mainTabs, hasSecond);
    if (hasSecond) {
      const types = [ShopBigType.FS, ShopBigType.XS];
      const names = types.map((type) => tr(mainTabs[type].name));
      // Passes the type alone, so a tap on a main tab starts at the first store on floor 1.
      const choose = (type: MainType) => this.#showMainTab(type);
      this.mainTabs.initData(getTabListParam(names, types, choose, TabBtnType.TAB_BTN5));
    }
    // Who has both tabs begins on the second unless the caller names one. Without the second tab a
    // requested `mainType` is ignored and the first is shown.
    this.#showMainTab(hasSecond ? (mainType ?? ShopBigType.XS) : ShopBigType.FS, kind, floor);
  }

  override close(): void {
    super.close();
    this.mainTabs.release();
    this.storeTabs.release();
    // News that arrived while the store was open counts as seen too.
    this.#seeNews();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_shop');
    this.tipLb.textFlow = trRich(TIP);
    for (const label of [this.leftSaleLb, this.rightSaleLb]) label.textFlow = trRich(DISCOUNT);
    this.memberLb.textFlow = trRich(MEMBERS_SAVE);
    this.memberLinkLb.textFlow = trRich(TO_MEMBERS);
    this.tap(this.memberLinkLb, () => openHostPage(FireEventType.GOTUWEB));
    this.tap(this.previousBtn, () => this.#climb(-1));
    this.tap(this.nextBtn, () => this.#climb(1));
    this.tap(this.visitorsBtn, () => this.#openVisitors());
    this.tap(this.chargeBtn, () => this.#openChargeEvent());
  }

  get #floor(): number {
    // A store that has no entry yet starts on floor 1.
    return this.#floors[this.#kind] ?? 1;
  }

  /** The text with the store's name. */
  get #storeName(): number {
    // Kinds count from 1 and the list from 0, so kind 1 takes the first name.
    return mainTabs[this.#mainType].stores[this.#kind - 1]!;
  }

  #showMainTab(type: MainType, kind: number = ShopType.LBG, floor = 1): void {
    const { stores, tabs, background, currency } = mainTabs[type];
    this.#mainType = type;
    // Forgets every floor reached under the main tab before; only the store shown now gets an
    // entry.
    this.#floors = { [kind]: floor };
    this.mainTabs.setBtnSelected(type);
    this.fullDlg.bgImgStr = background;
    this.fullDlg.addHomeHeadIds([ItemIds.stone, currency, ItemIds.gold]);
    const names = stores.map((name) => tr(name));
    this.storeTabs.initData(getTabListParam(names, STORES, (store) => this.#showStore(store), tabs));
    this.#showStore(kind);
  }

  #showStore(kind: number): void {
    this.#kind = kind;
    this.storeTabs.setBtnSelected(kind);
    this.refreshSoon();
    // Only a change of store or floor goes back to the top. `refresh` leaves the scroll position
    // alone, so goods that change don't move the list under the player's finger.
    this.goodsScr.scrollY = 0;
  }

  /**
   * Checks no bounds itself. It relies on `#showFloor`, which shows the button down only above
   * floor 1 and the button up only while the way is open.
   */
  #climb(step: number): void {
    this.#floors[this.#kind] = this.#floor + step;
    this.#showStore(this.#kind);
  }

  override refresh(): void {
    const isForMoney = this.#kind === ShopType.CZ;
    setShown(this.floorGp, !isForMoney);
    setShown(this.streetGp, !isForMoney);
    setShown(this.rechargeGp, isForMoney);
    // Visitors exist only under the first main tab, and there only in stores that `npcShop` knows.
    const hasVisitors = this.#mainType === ShopBigType.FS && StoreConfig.npcShop.has(this.#kind);
    setShown(this.visitorsBtn, hasVisitors);
    if (isForMoney) this.#showProducts();
    else this.#showFloor();
    // The sale mark sits on the tab of one store and is seen from all of them, so it is worked out
    // here whichever store is shown. It covers the floors from 1 to the top.
    const sold = this.model.getShopDataByType(ShopType.XYF, this.#mainType);
    this.storeTabs.setBtnZk(ShopType.XYF, isSale() && hasDiscount(sold, 1, topFloor()));
  }

  #showProducts(): void {
    const recharge = App.ControllerManager.getControllerModel(ControllerConst.Recharge);
    this.goodsList.items = sortList(recharge.getShopList(this.#mainType), ['order']);
    const isForMembers = platform.enableFunc(FunctionID.BLUE_ICON_SHOW);
    // It shows as long as it holds a reward that the player hasn't taken.
    const event = ActivityUtil.getActivityModelById(ActivityIds.CHARGESTONE);
    this.bannerImg.source = isForMembers ? 'lztq_img_czbanner_png' : 'sc_img_banner_png';
    setShown(this.chargeBtn, !isForMembers && Boolean(event?.getShowData().isShow));
    setShown(this.memberGp, isForMembers);
    // Tells the members' price in tenths: a factor of 0.8 is shown as 8.
    this.memberNumLb.text = accMul(10, memberPrice.factor());
  }

  #showFloor(): void {
    const stock = this.model.getShopDataByType(this.#kind, this.#mainType);
    const floor = this.#floor;
    // A floor without goods has no entry in `stock` and gives an empty list.
    this.goodsList.items = inOrder(stock[floor] ?? []);
    this.floorLb.textFlow = trRich(NAME, trRich(FLOOR, trRich(this.#storeName), NumberToChinese(floor)));

    const isLast = this.#kind === ShopType.XYF;
    // Decides whether the next floor may be entered. The toll applies only to the last store under
    // the first main tab and is that of the floor above: on floor 3 it is looked up for floor 4. A
    // store without locks passes an empty table.
    const { isOpen, lacks } = wayUp({
      floor,
      stock,
      levels: StoreConfig.shopLock[StoreConfig.getStoreNumber(this.#kind, this.#mainType)] ?? {},
      role: AvatarUtil.getMyInfo(),
      toll: isLast && this.#mainType === ShopBigType.FS ? StoreConfig.getFloorRecharge(floor + 1) : undefined,
    });
    setShown(this.previousBtn, floor > 1);
    setShown(this.nextBtn, isOpen);
    // The text appears only when a realm is lacking. If the way is closed for another reason, both
    // it and the button up are hidden.
    setShown(this.lockLb, lacks !== undefined);
    if (lacks) this.lockLb.textFlow = trRich(LOCKED, CultivationConfig.getBoundaryName(lacks));

    const marks = isLast && isSale();
    // The marks beside the list point to discounts on other floors: on floor 3 the left one covers
    // floors 1 and 2, the right one floor 4 up to the top. The right one also needs an open way,
    // so it doesn't lure the player to floors he can't enter.
    setShown(this.leftSaleGp, marks && floor > 1 && hasDiscount(stock, 1, floor - 1));
    setShown(this.rightSaleGp, marks && isOpen && hasDiscount(stock, floor + 1, topFloor()));
  }

  #openVisitors(): void {
    App.ViewManager.open(ViewConst.ShopFight, {
      type: this.#kind,
      floor: this.#floor,
      name: tr(this.#storeName),
    });
  }

  #openChargeEvent(): void {
    if (!AvatarUtil.isChargeStoneOpen(true)) return;
    App.ViewManager.open(ViewConst.WonderfulAct, ActivityIds.CHARGESTONE);
    this.closeSelf();
  }

  /** The player has looked, so the store's button needn't shine any more. */
  #seeNews(): void {
    // With no mark there is nothing to report, so opening and closing a store without news sends
    // no request.
    if (!this.model.red) return;
    void byItself(() => this.applyFunc(ProtoType.STORE_OPTRED_REQ));
    const home = App.ViewManager.getOpenView(ViewConst.HomeBase) as
      | { removeShopBtnEffect?(): void }
      | undefined;
    // `red` falls to 0 only when the answer is merged, so the effect on the home screen's button
    // is removed directly. If that screen isn't open, or has no such method, this does nothing.
    home?.removeShopBtnEffect?.();
  }
}

/**
 * The upper end of the search for the tab's mark and the right-hand one; the left-hand one stops
 * below the current floor.
 */
function topFloor(): number {
  return StoreConfig.getFloorNum(ShopType.XYF, ShopBigType.FS);
}
