/*
 * Shows the role, its equipment slots, the buttons to other screens, and the grids of either the
 * bag or the ring. The selected tab decides which model fills the grids, which rest the sort
 * button shows and which sort request is sent. Opening draws the figure and starts at the bag;
 * `refresh` redraws grids, slots and button marks but leaves the figure alone. The figure follows
 * in `updateByModel`, for the few changes that touch its looks.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { holdTurn } from '@/common/bag/sendInTurn';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { isOpen } from '@/common/gates';
import { openHelp } from '@/common/popup/help/openHelp';
import { CommTabList } from '@/common/tab/CommTabList';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ON_BADGE } from '@/framework/effects/EffectOptions';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import type { EquipSlot } from './EquipSlot';

const RING = 10548;
const HELP = 10549;

/** How long a bag rests after it was sorted, in seconds. */
const REST = 5;

/**
 * The values are handed to the tab list as its views and come back through `onSelect`.
 */
const BagType = { bag: 1, space: 2 } as const;
type BagType = (typeof BagType)[keyof typeof BagType];

const { Pack, Space, Avatar, Equipment, Fashion } = ControllerConst;
/** Modules that say when there is something to do behind a button. */
const { Demons, SpiritualBody, Qjbm, Shenhun, Turnjob } = ControllerConst;

/** The role with what it wears, the ways to grow, and its bags. */
export class PackView extends skinned(BaseView, 'PackViewSkin') {
  readonly #tabs = new CommTabList();
  /**
   * The parts are named `slot1` to `slot8`, so the index is raised by 1. A missing part would pass
   * here and fail in `#showSlots`.
   */
  readonly #slots = Array.from({ length: 8 }, (_, index) => this.part<EquipSlot>(`slot${index + 1}`)!);
  #tab: BagType = BagType.bag;

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.contribute]);
    this.fullDlg.addHomeBottomIds(ViewConst.PackView);
    // `refresh` doesn't draw the figure, so it has to be drawn at opening.
    this.#showFigure();
    if (!this.#tabs.isInited) this.#makeTabs();
    // A reopened screen starts at the bag, whichever tab was selected before.
    this.#select(BagType.bag);
    for (const button of [this.renwuBtn, this.sealculBtn, this.meridianBtn, this.acupointBtn])
      button.visible = !isReviewed();
  }

  override close(): void {
    this.#tabs.release();
    // The permission to use treasure maps ends with this screen; left set, it would still hold
    // when the bag is opened from elsewhere.
    this.#bag.isTreasure = false;
    super.close();
  }

  override refresh(): void {
    this.#showGrids();
    this.#showSlots();
    this.#showMarks();
  }

  /** The rest of the role changes all the time, its looks don't. */
  override updateByModel(model: BaseModel, change?: number): void {
    super.updateByModel(model);
    const fashion = App.ControllerManager.getControllerModel(Fashion);
    // Two things redraw the figure: news of the fashion model, and the reply that resets the role,
    // whichever model reports it.
    if (model === fashion || change === ProtoType.AVATAR_RESETROLE_RES) this.#showFigure();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_equipment');
    this.avatarBody.isHideVision();
    this.avatarBody.isHideTitle();
    this.tap(this.fullDlg.helpBtn, () => openHelp(trRich(HELP)));
    this.tap(this.renwuBtn, () => ViewMapUtils.jumpToDlg(ViewMapingIndex.AvatarAttribute));
    this.tap(this.yigeBtn, () => ViewMapUtils.jumpToDlg(ViewMapingIndex.Fashion));
    this.tap(this.sealculBtn, AvatarUtil.openSealCutting);
    this.tap(this.demonsBtn, AvatarUtil.openDemonView);
    this.tap(this.meridianBtn, AvatarUtil.openMeridianView);
    this.tap(this.spiritualBodyBtn, () =>
      App.ViewManager.open(ViewConst.SpiritualBodyMainView, ViewConst.SpiritualBodyView),
    );
    this.tap(this.sellBtn, () => App.ViewManager.open(ViewConst.PackSale));
    this.tap(this.grid.sortButton.sortBtn, () => {
      // Sorting moves things to other grids, while other requests name a grid by its place.
      // Handing the pending request to `holdTurn` lets those take their turn around it. The tab is
      // read at the tap, so one button serves both bags.
      if (this.#tab === BagType.bag) holdTurn(this.applyFunc(ProtoType.ITEM_BACKPACKZL_REQ));
      else holdTurn(this.applyControllerFunc(Space, ProtoType.RING_ZL_REQ));
    });
  }

  get #bag() {
    return App.ControllerManager.getControllerModel(Pack);
  }

  #makeTabs(): void {
    this.#tabs.initData({
      list: this.tabList,
      names: [this.#bag.level?.show ?? '', tr(RING)],
      views: [BagType.bag, BagType.space],
      itemW: 170,
      itemH: 52,
      onSelect: (tab) => this.#select(tab),
    });
  }

  /**
   * Sets the tab before the grids are drawn, since `#showGrids` picks its model by it. A newly
   * selected tab is shown from the top; a mere refresh leaves `fromTop` false.
   */
  #select(tab: BagType): void {
    this.#tab = tab;
    this.#tabs.openSeclect(tab);
    this.#showGrids(true);
  }

  #showGrids(fromTop = false): void {
    const isBag = this.#tab === BagType.bag;
    // Both models offer `getPackGridsShow` and `sortCd`, so the lines below needn't know which one
    // they have.
    const model = isBag ? this.#bag : App.ControllerManager.getControllerModel(Space);
    // The bag is named by its level, which can change while the screen is open, so the name is set
    // again with each drawing.
    this.#tabs.setBtnSkin(BagType.bag, this.#bag.level?.show ?? '');
    this.grid.show(model.getPackGridsShow(), fromTop);
    this.grid.sortButton.cool(model.sortCd, REST);
    // The sale concerns equipment in the bag, so the button is hidden on the ring's tab.
    this.sellBtn.visible = isBag && !isReviewed();
  }

  #showFigure(): void {
    this.avatarBody.update(App.ControllerManager.getControllerModel(Avatar));
  }

  #showSlots(): void {
    for (const slot of this.#slots) slot.update();
  }

  /** Buttons whose way is closed are gray, yet say why when they are tapped. Those with something to do shine. */
  #showMarks(): void {
    const hasBody = AvatarUtil.isOpenSpiritualBody();
    this.spiritualBodyBtn.visible = hasBody;
    const modules = App.ControllerManager;
    // Each row holds a button, whether its way is open, and a question whether there is something
    // to do. The question is a function so that a module is asked only if its button may shine.
    const buttons = [
      [this.sealculBtn, AvatarUtil.getSealOpen(), () => modules.getControllerModel(Equipment).isShowAllEff()],
      [this.demonsBtn, AvatarUtil.isDemonsOpen(), () => modules.getControllerModel(Demons).isAddBtnEff()],
      [
        this.meridianBtn,
        AvatarUtil.isMeridianOpen(),
        () =>
          modules.getControllerModel(Qjbm).isUpgrade() ||
          modules.getControllerModel(Shenhun).isShenhunEff() ||
          modules.getControllerModel(Turnjob).isTurnjobEff(),
      ],
      [this.acupointBtn, isOpen(ViewConst.AcupointMainView), () => false],
      [this.spiritualBodyBtn, hasBody, () => modules.getControllerModel(SpiritualBody).isAddBtnEff()],
    ] as const;
    for (const [button, mayEnter, hasMore] of buttons) {
      button.setGrey(!mayEnter);
      // What lies behind the meridians has gates of its own.
      const mayShine = mayEnter || button === this.meridianBtn;
      // A closed `demonsBtn` is gray and its module isn't asked. A closed `meridianBtn` is gray
      // too, yet shines if one of its three modules has something to do.
      App.MCUtils.setBtnEffect(button, lengBtnEff, mayShine && hasMore(), ON_BADGE);
    }
  }
}

/** Whether a store is looking at the game before it takes it: it sees less. */
function isReviewed(): boolean {
  // Either switch is enough to hide the buttons.
  const { WEIXIN_EXAMINE_VERIFY_SERVER, XUNLU_EXAMINE_VERIFY_SERVER } = FunctionID;
  return [WEIXIN_EXAMINE_VERIFY_SERVER, XUNLU_EXAMINE_VERIFY_SERVER].some((id) => platform.enableFunc(id));
}
