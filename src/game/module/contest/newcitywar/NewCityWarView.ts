/*
 * Shows the map of one area of the mine war and lets the player switch to another. `refresh`
 * derives the cells and the bonuses from the model and `#curArea`, so choosing an area just sets
 * that field and refreshes. Areas of another block have to be loaded by the model first, which is
 * the way through `#pickBlock`; the areas in `areaArr` can be tapped at once.
 */
import type { BottomBar } from '@/common/frame/homeBars';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { AREA, BLOCK, NcwItemType, NcwState } from './NewCityWarConst';
import type { NewCityWarModel } from './NewCityWarModel';
import { NewcitywarConfig } from './NewcitywarConfig';

const PERIOD = 13909;
const HELP = 13910;
const AREAS = 13912;
const BONUS = 13913;
const NO_MINE = 13957;

const ACTIVE = 0x9fea56;
const INACTIVE = 0xa0a09e;
/** The list of blocks: the colour and the height of an entry, the height of a line between two, and both margins. */
const ENTRY = { color: 0xfaf7d2, size: 22, height: 26, textAlign: 'center', percentWidth: 100 } as const;
const LINE = { width: 115, height: 6 };
const MARGINS = 12;

/** The mines of one area, the choice of another, and the player's supplies. */
export class NewCityWarView extends skinned(BaseView<NewCityWarModel>, 'NewCityWarViewSkin') {
  readonly #areaCells = [this.selItem0, this.selItem1, this.selItem2, this.selItem3, this.selItem4];
  readonly #mineCells = [this.item0, this.item1, this.item2, this.item3, this.item4];
  #curArea = 0;
  /** The first area of the block that was picked last. */
  #curSelMinArea = 0;

  override open(): void {
    super.open();
    this.areaGrp.visible = false;
    // 0 stands for no choice yet: then the area of the player's own mine is taken, or area 1 if he
    // has none. An area chosen before is kept.
    this.#curArea ||= NewcitywarConfig.areaOf(this.model.mid) || 1;
    this.timeLb.textFlow = trRich(PERIOD, ...NewcitywarConfig.period);
    bottomBar()?.addHomeBottomIds(ViewConst.NewCityWarView);
    // Takes back the id added above, so that the two calls stay paired; the bar is looked up
    // again, as it may be closed by then.
    this.own(() => bottomBar()?.removeHomeBottomIds(ViewConst.NewCityWarView));
    this.smokeLayer.setPlaying(true);
  }

  override updateByModel(): void {
    // Outside the running war the map stays as it was drawn last.
    if (this.model.s === NcwState.start) this.refreshSoon();
  }

  override refresh(): void {
    this.foodItem.data = NcwItemType.grass;
    this.battleItem.data = NcwItemType.war;
    // Given as a function, so that the button judges by the current `mid` and not by the one at
    // this refresh.
    this.mzBtn.setRefusal(() => (this.model.mid ? undefined : NO_MINE));
    const { areaArr } = this.model;
    // The chosen area may not be among the loaded ones; then the first of these is drawn, and
    // `#curArea` itself stays unchanged.
    const shown = areaArr.includes(this.#curArea) ? this.#curArea : areaArr[0];
    for (const [index, cell] of this.#areaCells.entries()) {
      const area = areaArr[index];
      cell.visible = area !== undefined && NewcitywarConfig.minesOf(area).length > 0;
      // A cell without an area is hidden above and keeps its old data.
      if (area === undefined) continue;
      cell.data = area;
      cell.setSelectImg(shown);
    }
    const mineIds = NewcitywarConfig.minesOf(shown ?? 0);
    for (const [index, cell] of this.#mineCells.entries()) {
      const mineId = mineIds[index];
      cell.visible = mineId !== undefined;
      if (mineId !== undefined) cell.data = mineId;
    }
    // The bonus counts the allied mines of the area on show, not those of the whole map.
    this.#showBonus(mineIds.filter((mineId) => this.model.isAllied(this.model.m.get(mineId))).length);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.#listBlocks();
    // The area is read at the tap, because `refresh` hands these same cells other areas later.
    for (const cell of this.#areaCells) this.tap(cell, () => this.#select(cell.data));
    this.tap(this.allereaBtn, () => {
      this.areaGrp.visible = !this.areaGrp.visible;
    });
    this.tap(this.helpBtn, () => openHelp(HELP));
    this.tap(this.recordBtn, () => this.applyFunc(ProtoType.MINE_LOAD_RECORD_REQ));
    this.tap(this.zqBtn, () => App.ViewManager.open(ViewConst.ImmmatchZhanqu, this.model.sns));
    this.tap(this.mzBtn, () => App.ViewManager.open(ViewConst.NewCityWarAddProView));
  }

  #showBonus(alliedMines: number): void {
    const parts = [
      [this.img0, this.lb0],
      [this.img1, this.lb1],
      [this.img2, this.lb2],
    ] as const;
    for (const [index, [image, label]] of parts.entries()) {
      const { count = 0, ratio = 0 } = NewcitywarConfig.guildTiers[index] ?? {};
      // Holding exactly `count` mines is enough: with a count of 3, 2 mines leave the bonus grey
      // and 3 light it.
      setGray(image, alliedMines < count);
      label.color = alliedMines < count ? INACTIVE : ACTIVE;
      // The ratio is a fraction and is shown as a percentage: 0.05 becomes 5.
      label.textFlow = trRich(BONUS, count, accMul(ratio, 100));
    }
  }

  #listBlocks(): void {
    // Rounded up, so that a last block that isn't full gets its entry too.
    const blocks = Math.ceil(NewcitywarConfig.build.size / AREA / BLOCK);
    for (let block = 0; block < blocks; block++) {
      if (block) this.addGrp.addChild(Object.assign(new Image('bz_img_fgx_png'), LINE));
      const first = BLOCK * block + 1;
      const entry = this.addGrp.addChild(Object.assign(new Label(), ENTRY));
      entry.textFlow = trRich(AREAS, first, first + BLOCK - 1);
      this.tap(entry, () => void this.#pickBlock(first));
    }
    // Lines stand between entries, one fewer than there are blocks: 3 blocks give 12 + 3 * 26 + 2
    // * 6 = 102.
    this.areaImg.height = MARGINS + blocks * ENTRY.height + (blocks - 1) * LINE.height;
  }

  async #pickBlock(first: number): Promise<void> {
    this.areaGrp.visible = false;
    if (first === this.#curSelMinArea) return;
    // Set before the wait, so that a second tap on the same block sends no second request.
    this.#curSelMinArea = first;
    const answer = await this.model.loadMine(first);
    // After a failure 0 matches no block, and the same one can be picked again.
    if (!answer?.ok) this.#curSelMinArea = 0;
    else if (this.isShow()) this.#select(first);
  }

  #select(area: number): void {
    this.#curArea = area;
    this.refresh();
  }
}

const bottomBar = () => App.ViewManager.getOpenView<BaseView & BottomBar>(ViewConst.HomeBottom);
