/*
 * Keeps three choices in step: the treasure, held by the model, the part, held here, and the page,
 * held by the upgrade panel. Opening picks a page first, then a part that suits it. After that,
 * taps change one of the choices and refresh rebuilds the strip, the parts and the panel from all
 * three. Requests for raising aren't sent from here; the reply to one only triggers the star
 * effect.
 */
import { CommArrow } from '@/common/list/CommArrow';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { FaBaoCellData } from './FaBaoCell';
import { FaBaoCell } from './FaBaoCell';
import { FaBaoConst, FaBaoUpType } from './FaBaoConst';
import type { FaBaoIconData } from './FaBaoIconR';
import type { FaBaoModel } from './FaBaoModel';

/** Where a treasure grows: its parts, the upgrade panel, and the ways to refining, casting, skills and the bag. */
export class FaBaoMainView extends skinned(BaseView<FaBaoModel>, 'FaBaoMainViewSkin') {
  readonly #arrows = new CommArrow(this.scroller, this.iconList, -20);
  readonly #cells = new CommArrow(this.cellScroller, this.cellList, false);
  #cellId = 0;

  override open(): void {
    super.open();
    const { model } = this;
    const treasures = model.getFabaoList();
    // The id is 0 until a treasure has been chosen; later openings keep the last choice, since it
    // lives in the model.
    if (!model.getCurrFabaoTid()) model.setCurrFabaoTid(treasures[0]?.tid ?? 0);
    const pages = Object.values(FaBaoUpType);
    // Searches from the last page back, so spirit wins over star and star over level when several
    // have something to do.
    const waiting = pages.findLast((page) => model.getIsFaBaoIconRed(model.current, page));
    // Has to be set before #chooseCell, which reads the page to decide between stars and levels.
    this.cellUp.currUpType = waiting ?? FaBaoUpType.level;
    this.#chooseCell();
    this.#arrows.toIndex(treasures.indexOf(model.current));
  }

  override close(): void {
    super.close();
    this.model.notify(FaBaoConst.FABAO_VIEW_CLOSE_UPDATE);
  }

  override updateByModel(model: BaseModel, change?: unknown, raised?: unknown): void {
    super.updateByModel(model);
    // Other changes need no effect. For this one, raised is the part's id that the controller's
    // notify row passes on.
    if (change !== ProtoType.FABAO_PARTUP_RES) return;
    for (const cell of this.cellList.cells) {
      if (cell instanceof FaBaoCell && cell.data.cellId === raised) cell.playStarEffect();
    }
  }

  override refresh(): void {
    const { model, cellUp } = this;
    const treasure = model.current;
    this.heroStage.show({
      name: treasure.getFaBaoName(),
      picture: treasure.getIconBg(),
      isGray: !treasure.act,
      note: treasure.act ? new Rich(`${trRich(764, treasure.lv)}　战力 ${treasure.getPower()}`) : 750,
    });
    // Selection compares objects, which works because model.current is found in this same list.
    this.iconList.items = model
      .getFabaoList()
      .map((fabaoVo): FaBaoIconData => ({ fabaoVo, isSel: fabaoVo === treasure, tag: cellUp.currUpType }));
    this.cellList.items = treasure.cellIds.map(
      (cellId): FaBaoCellData => ({
        cellId,
        part: treasure.getFabaoPartVo(cellId),
        isSelected: cellId === this.#cellId,
        isRed: model.getIsFaBaoCellRed(treasure, cellId, this.#partPage),
      }),
    );
    cellUp.setData(treasure, this.#cellId);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeBottomIds(ViewConst.FaBaoMain);
    this.tap(this.skillBtn, () => App.ViewManager.open(ViewConst.FaBaoSkill, this.model.current));
    this.listen(this.cellUp, 'change', () => this.refresh());
    this.listen(this.iconList, 'itemtap', ({ item }: ItemTap<FaBaoIconData>) => {
      if (item.isSel) return;
      // The setter tells nobody, so the notification comes last, when both the treasure and its
      // part are settled.
      this.model.setCurrFabaoTid(item.fabaoVo.tid);
      this.#chooseCell();
      this.model.notify(FaBaoConst.FABAO_VIEW_LIST_SELECT);
    });
    this.listen(this.cellList, 'itemtap', ({ item }: ItemTap<FaBaoCellData>) => {
      this.#cellId = item.cellId;
      // Leaves the spirit page for the level page, while star and level stay as they are.
      this.cellUp.currUpType = this.#partPage;
      this.refresh();
    });
  }

  /** The page on which a tap on a part shows it: the treasure's own page has none of them. */
  get #partPage(): FaBaoUpType {
    return this.cellUp.currUpType === FaBaoUpType.star ? FaBaoUpType.star : FaBaoUpType.level;
  }

  /** Begins at a part with which something can be done. */
  #chooseCell(): void {
    const { current } = this.model;
    const isStar = this.cellUp.currUpType === FaBaoUpType.star;
    const raised = isStar ? current.getIsCellStarUpId() : current.getIsCellLevelUpId();
    // A part that can be activated comes first, then one that can be raised on this page, then the
    // first part, and 0 if the treasure has none. On the spirit page, raising means levels.
    this.#cellId = current.getIsCellActivateId() ?? raised ?? current.cellIds[0] ?? 0;
    this.#cells.toIndex(current.cellIds.indexOf(this.#cellId));
  }
}
