/*
 * Shows one layer of the map and walks the player's marker up it. A refresh updates the header
 * and, between steps, the map, whose cells are rebuilt only when the layer changes. Tapping a cell
 * that can be entered moves the marker, sends the step, plays its outcome and refreshes again. A
 * flag set for the length of a step keeps the map and the view itself in place meanwhile.
 */
import type { PointData } from 'pixi.js';
import { confirm } from '@/common/confirm';
import { playThenResult } from '@/common/fight/playThenResult';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { EmpyreanCell } from './EmpyreanCell';
import { EmpyreanConfig, type LayerCell } from './EmpyreanConfig';
import type { EmpyreanModel } from './EmpyreanModel';

/** The distance between the cells of a row and between rows, and the milliseconds of a step. */
const ACROSS = 200;
const UP = 112;
const STEP_TIME = 300;

/** The crawl in progress: the team climbs its layer row by row, each time to a cell that touches its own. */
export class EmpyreanView extends skinned(BaseView<EmpyreanModel>, 'EmpyreanViewSkin') {
  cells: EmpyreanCell[] = [];
  #layerId: unknown;
  #isMoving = false;
  /** The cell that the map was scrolled to. It stays where the player moves it until he climbs on. */
  #found: LayerCell | undefined;

  override open(): void {
    this.setResGp('release_empyrean');
    super.open();
    // A step whose walk did not finish returns with the flag still set. Without this reset, a
    // reopened view would ignore taps on its cells.
    this.#isMoving = false;
    this.mapAnim.setAnim(EmpyreanConfig.getDifficulty(this.model.cid));
    this.myDot.avaIconGp.update();
    this.myDot.showBreath();
  }

  override refresh(): void {
    const { cid } = this.model;
    if (!cid) {
      // A crawl that a step has ended shows its result first.
      if (!this.#isMoving) this.closeSelf();
      return;
    }
    const [most, left] = this.model.getAllHp();
    this.nameLb.text = EmpyreanConfig.chapter.get(cid)?.name;
    this.starLb.text = this.model.getStars(cid);
    this.hpBar.maximum = most;
    this.hpBar.value = left;
    this.boxList.items = EmpyreanConfig.getChapterBoxRewardByChapterId(cid);
    if (!this.#isMoving) this.#showLayer();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.bgGroup.addChildAt(this.mapAnim, 1);
    this.tap(this.exitBtn, async () => {
      if (await confirm({ contStr: this.exitLb.text })) await this.applyFunc(ProtoType.EMPYREAN_EXIT_REQ);
    });
  }

  get #own(): LayerCell | undefined {
    return this.cells.find(({ cell }) => cell.cell === this.model.c)?.cell;
  }

  #showLayer(): void {
    const layerId = EmpyreanConfig.map.find({ cell: this.model.c })?.layerid;
    // The cells have to be in place before `#own` is read below, since it searches them.
    if (layerId !== this.#layerId) this.#layCells(EmpyreanConfig.getMapByLayerid(layerId));
    this.#layerId = layerId;
    const own = this.#own;
    if (!own) return;
    for (const view of this.cells) {
      const { cell } = view;
      const isPassed = cell === own || this.model.o.includes(cell.cell);
      const ahead = cell.level > own.level ? '' : 'missed';
      // From level 2, offset 0, the cell at level 3, offset 1 is next, the one at level 3, offset
      // 2 stays plain, and an unvisited one at level 2 is missed.
      view.currentState = isPassed ? 'passed' : isNext(own, cell) ? 'next' : ahead;
    }
    this.myDot.position.copyFrom(this.#pointOf(own));
    // Refreshes without a step end here, so they do not pull the map back from where the player
    // scrolled it.
    if (own === this.#found) return;
    this.#found = own;
    this.mapScr.validateNow();
    this.mapScr.scrollY = this.myDot.y - this.mapScr.height / 2;
  }

  #layCells(cells: readonly LayerCell[]): void {
    for (const view of this.cells) view.destroy({ children: true });
    // The last cell must have the highest level: 6 gives 7 * 112 = 784. The height has to be set
    // before the cells are placed, because `#pointOf` measures from the bottom of the board.
    this.boardGp.height = ((cells.at(-1)?.level ?? 0) + 1) * UP;
    this.cells = cells.map((cell) => {
      const view = this.cellGp.addChild(new EmpyreanCell(cell, EmpyreanConfig.getDifficulty(this.model.cid)));
      view.position.copyFrom(this.#pointOf(cell));
      view.tap(view, () => void this.#go(cell));
      return view;
    });
  }

  #pointOf({ level, offset }: LayerCell): PointData {
    // Levels count upwards while y grows downwards. On a board 784 high, level 0 lies at 728 and
    // level 6 at 56.
    return { x: this.boardGp.width / 2 + offset * ACROSS, y: this.boardGp.height - (level + 0.5) * UP };
  }

  async #go(cell: LayerCell): Promise<void> {
    const own = this.#own;
    if (this.#isMoving || !own || !isNext(own, cell) || GameUtils.getIsNotCanFight()) return;
    this.#isMoving = true;
    const { x, y } = this.#pointOf(cell);
    if (!(await this.tween(this.myDot).to({ x, y }, STEP_TIME).finished)) return;
    const answer = await this.applyFunc(ProtoType.EMPYREAN_GO_REQ, cell.cell);
    // A refused step yields neither report nor gains. The model's cell is then unchanged, and the
    // refresh below puts the marker back on it.
    const { rst, ob } = answer?.ok ? answer.body : {};
    const result = (isSucceed: boolean) => ({ isSucceed, rewardList: ob });
    await playThenResult(rst, rst ? { result } : { gains: ob });
    // Has to be cleared before the refresh runs, which would otherwise neither redraw the map nor
    // close a crawl that has ended.
    this.#isMoving = false;
    this.refreshSoon();
  }
}

function isNext(own: LayerCell, cell: LayerCell): boolean {
  return cell.level === own.level + 1 && Math.abs(cell.offset - own.offset) <= 1;
}
