/*
 * Shows what the player has stored, one section at a time, beside a row of section tabs. The
 * chosen section is held in one field that both the grid and the request to withdraw everything
 * read, so the two agree. Opening the view goes back to the section of everything. Choosing a
 * section redraws the grid from the top, while a refresh redraws it without asking for that.
 */
import { holdTurn } from '@/common/bag/sendInTurn';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { CommTabList } from '@/common/tab/CommTabList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { EVERYTHING } from './WarehouseModel';

const ALL_ITEMS = 12656;
const TAKE_ALL = 12679;
const NOTHING_THERE = 12714;

/** The warehouse, section by section. */
export class PackWarehouseView extends skinned(BaseView, 'PackWarehouseSkin') {
  readonly #tabs = new CommTabList();
  #section = EVERYTHING;

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.contribute]);
    this.fullDlg.addHomeBottomIds(ViewConst.PackWarehouseView);
    if (!this.#tabs.isInited) this.#makeTabs();
    // The tabs must exist by now, since selecting a section also marks its tab.
    this.#select(EVERYTHING);
    this.grid.sortButton.cool(this.#model.cd);
  }

  override close(): void {
    this.#tabs.release();
    super.close();
  }

  override refresh(): void {
    this.#showGrids();
    // The function reads the grids anew whenever it is called. Before loading, `cs` is undefined
    // and nothing is refused; an empty record gives the refusal. A key whose grid has `num` 0
    // still counts as something there.
    this.takeAllBtn.setRefusal(() => {
      const { cs } = this.#model;
      return cs && !Object.keys(cs).length ? NOTHING_THERE : undefined;
    });
  }

  override updateByModel(model: BaseModel, change?: number): void {
    super.updateByModel(model);
    if (change === ProtoType.STORAGE_ORGANIZE_RES) this.grid.sortButton.cool(this.#model.cd);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_warehouse');
    this.takeAllBtn.label = tr(TAKE_ALL);
    // The section is read at the tap, so the request carries the one then shown, 0 for everything.
    this.tap(this.takeAllBtn, () => this.applyFunc(ProtoType.STORAGE_WITHDRAW_ALL_REQ, this.#section));
    this.tap(this.grid.sortButton.sortBtn, () => holdTurn(this.applyFunc(ProtoType.STORAGE_ORGANIZE_REQ)));
  }

  get #model() {
    return App.ControllerManager.getControllerModel(ControllerConst.Warehouse);
  }

  #makeTabs(): void {
    const sections = ItemConfig.getWarehouseCategory();
    // Names and views run in parallel: with sections of maintype 2 and 5, the views are 0, 2 and
    // 5, and the name at each index belongs to the same section.
    this.#tabs.initData({
      list: this.tabList,
      names: [tr(ALL_ITEMS), ...sections.map(({ name }) => name)],
      views: [EVERYTHING, ...sections.map(({ maintype }) => maintype)],
      itemW: 80,
      itemH: 52,
      labelSize: 22,
      onSelect: (section) => this.#select(section),
    });
  }

  #select(section: number): void {
    this.#section = section;
    this.#tabs.openSeclect(section);
    this.#showGrids(true);
  }

  #showGrids(fromTop = false): void {
    this.grid.show(this.#model.getWarehouseGrids(this.#section), fromTop);
  }
}
