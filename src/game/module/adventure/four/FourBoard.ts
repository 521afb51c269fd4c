/*
 * Keeps what lies on each cell of a chapter, along with the display objects that belong to it.
 * `read` has to come first, since it fills `cells` from the table and the run's points; `reveal`
 * then draws a cell from that data when it comes into sight. Later changes go through
 * `setBzCellVo` and `delMapVoByKey`, which keep data and pictures in step. Traps report their
 * rising through the callback given to the constructor.
 */
import { CellMap } from '@/common/map/CellMap';
import { CellPictures } from '@/common/map/CellPictures';
import type { GridPos } from '@/common/map/GridPos';
import type { MapLayer } from '@/common/map/MapLayer';
import type { CellIcon } from '@/common/map/MapMode';
import { tween } from '@/engine/motion/tween';
import { Image } from '@/engine/ui/Image';
import { type FourCell, FourConfig } from './FourConfig';
import { CellType } from './FourConst';
import type { MapPoint } from './FourModel';
import { FourTrap } from './FourTrap';

const OBSTACLE = 80;
/** How far above the middle of its cell a title stands. */
const TITLE_RISE = 17;

/** What lies on the cells of a chapter, with the obstacles, traps and titles that show it. */
export class FourBoard {
  cells = new CellMap<FourCell>();
  readonly #obstacles: CellPictures;
  readonly #traps = new CellMap<FourTrap>();
  readonly #titles = new CellMap<Image>();

  constructor(
    private readonly map: MapLayer,
    private readonly chapterId: number,
    private readonly onTrapRise: (at: GridPos) => void,
  ) {
    this.#obstacles = new CellPictures(map.floorGroup, map.grid, OBSTACLE);
  }

  /** Begins afresh from the table and the points of the run. */
  read(points: readonly MapPoint[]): void {
    this.clear();
    this.cells = FourConfig.getMapDict(this.chapterId, points);
  }

  typeOf(at: GridPos): number | undefined {
    return this.cells.get(at)?.posType;
  }

  isTrapUp(at: GridPos): boolean {
    // A trap that hasn't been drawn yet counts as down.
    return this.#traps.get(at)?.visible ?? false;
  }

  /** Draws what belongs to a cell that has come into sight, and returns its icon. */
  reveal(at: GridPos): CellIcon | undefined {
    const cell = this.cells.get(at);
    // Obstacles and traps are drawn here and return no icon. The `jyNpc` and `bz` cells get a
    // title and still return the cell, whose icon the map shows as for other types.
    switch (cell?.posType) {
      case CellType.obs:
        if (cell.icon) this.#obstacles.show(at, cell.icon, cell.zoom);
        return undefined;
      case CellType.trap:
        this.#addTrap(at);
        return undefined;
      case CellType.jyNpc:
        this.#addTitle(at, 'sxz_fonts_jy_png', 57, 38).anchor.set(0.5);
        break;
      case CellType.bz:
        this.floatTitle(at, true);
    }
    return cell;
  }

  /** Lets a mark swell over a cell and fade. */
  floatTitle(at: GridPos, loop = false) {
    const title = this.#addTitle(at, 'zm_img_pstb_png', 30, 37);
    title.anchor.set(0.5, 1);
    // The shift has to follow `#addTitle`, which sets the position. One round of the tween takes
    // 330 + 670 + 200 = 1200 ms.
    title.x -= 20;
    return tween(title, { loop })
      .set({ scale: 0.24, alpha: 1, angle: -37 })
      .to({ scale: 1 }, 330)
      .wait(670)
      .to({ alpha: 0 }, 200);
  }

  setBzCellVo(at: GridPos): void {
    // `reveal` takes the cell from `cells`, so the new one must be in place before the redraw.
    this.cells.set(at, { posType: CellType.bz, ...FourConfig.getIcon(this.chapterId, CellType.bz) });
    this.map.redraw(at);
  }

  /** Turns a cell into a road. */
  delMapVoByKey(at: GridPos): void {
    // The cell becomes a road and isn't dropped, because `FourMapLayer` treats a cell without an
    // entry as an obstacle and would block the way.
    this.cells.set(at, { posType: CellType.road });
    this.map.icons.remove(at);
    this.#titles.take(at)?.destroy();
    this.#traps.take(at)?.destroy({ children: true });
  }

  clear(): void {
    // `cells` stays as it is here; `read` replaces it right afterwards.
    this.#obstacles.clear();
    for (const things of [this.#titles, this.#traps]) {
      for (const [, thing] of things.entries) thing.destroy({ children: true });
      things.clear();
    }
  }

  #addTrap(at: GridPos): void {
    const info = FourConfig.getTrapInfoByChapterId(this.chapterId);
    // Without trap info nothing is drawn, so `isTrapUp` stays false for the cell.
    if (!info) return;
    const trap = this.map.floorGroup.addChild(new FourTrap(info, () => this.onTrapRise(at)));
    trap.position.copyFrom(this.map.grid.centreOf(at));
    this.#traps.set(at, trap);
  }

  #addTitle(at: GridPos, source: string, width: number, height: number): Image {
    const { x, y } = this.map.grid.centreOf(at);
    const title = Object.assign(new Image(), { source, width, height, includeInLayout: false });
    title.position.set(x, y - TITLE_RISE);
    // A cell holds one title. The old one is destroyed first, or it would stay on the top group
    // with nothing left to remove it by.
    this.#titles.take(at)?.destroy();
    this.#titles.set(at, title);
    return this.map.topGroup.addChild(title);
  }
}
