import type { FullDlg } from '@/common/frame/FullDlg';
import type { MapParam } from '@/common/map/Grid';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapLayer } from '@/common/map/MapLayer';
import type { CellIcon, MapMode, MapStart } from '@/common/map/MapMode';
import { meetMonster } from '@/common/map/meetMonster';
import { searchRoute } from '@/common/map/searchRoute';
import type { Arrival, StepCost, WalkOn } from '@/common/map/WalkRules';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { FourBoard } from './FourBoard';
import { FourConfig } from './FourConfig';
import { CellType, cellText, FourMapConst, readCell } from './FourConst';
import { FourEvents, type FourMapHost, LASTING } from './FourEvents';

const EXIT_SHUT = 13548;
const FALSE_POSITION = 13549;
const THROUGH_FOG = 13558;
/** The cells of fog and background around the map. */
const MARGIN = 3;
/** The state of the run and the name of the chapter lie over the map. */
const BARS = { top: 198, bottom: 180 };
/** Milliseconds of the camera's way to the treasure, and of its stay. */
const PAN = 1000;

/** The walk through a chapter, and where it stops. */
export class FourMapLayer implements MapMode {
  readonly param: MapParam;
  readonly stepTime = FourConfig.mapMoveTime;
  readonly bars = BARS;
  readonly fog = 'corners';
  readonly touchGap = 250;
  readonly separator = ',';
  readonly cost: StepCost = {
    canPay: () => {
      const isSpent = this.host.desc.curE <= 0;
      // The run is over, and the server hasn't heard of it.
      if (isSpent) void this.#events.end(0, true);
      return !isSpent;
    },
    pay: () => void this.host.desc.curE--,
    refund: () => void this.host.desc.curE++,
  };
  readonly map: MapLayer;
  readonly board: FourBoard;
  readonly #events: FourEvents;
  #knowsTreasure = false;

  constructor(
    private readonly host: FourMapHost,
    readonly chapterId: number,
  ) {
    this.param = paramOf(FourConfig.map.where('chapter', chapterId).length);
    this.map = new MapLayer(this);
    this.board = new FourBoard(this.map, chapterId, (at) => {
      // Until his next stop the server knows the player on a cell that he may have left.
      if (cellText(at) === host.model.p && isSameCell(at, this.map.walk.cell)) void this.#events.run(at);
    });
    this.#events = new FourEvents(host, this.map, this.board);
  }

  open(frame: FullDlg): void {
    this.map.open(frame);
    this.#meetOwnCell();
  }

  close(): void {
    this.board.clear();
    this.map.removeFromParent();
  }

  /** Draws the chapter anew, and takes up what waits under the player. */
  initMap(): void {
    this.map.rebuild();
    this.#meetOwnCell();
  }

  start(): MapStart | undefined {
    const { model } = this.host;
    if (model.id !== this.chapterId) return undefined;
    this.board.read(Object.values(model.m));
    this.updateRoads();
    this.#knowsTreasure = model.getBzPos() !== undefined;
    this.host.desc.curE = model.e;
    return { cell: readCell(model.p), roads: model.getRoads(), background: `sxz_map_${this.chapterId}_jpg` };
  }

  reveal(at: GridPos): CellIcon | undefined {
    return this.board.reveal(at);
  }

  /** No way is drawn from the marker, an obstacle or the fog. */
  canAim(at: GridPos): boolean {
    return !isSameCell(at, this.map.walk.cell) && this.#isOpen(at);
  }

  /**
   * The way leads around obstacles and over what is in sight, and around the exit, which may end the run, where that is
   * possible. Where only the fog has one, the player is told.
   */
  route(start: GridPos, target: GridPos): GridPos[] {
    if (!this.#isOpen(target)) return [];
    const isPassed = (to: GridPos) => this.board.typeOf(to) === CellType.exit && !isSameCell(to, target);
    let route = searchRoute(start, target, { canStep: (_from, to) => this.#isOpen(to) && !isPassed(to) });
    if (!route.length) route = searchRoute(start, target, { canStep: (_from, to) => this.#isOpen(to) });
    if (!route.length && searchRoute(start, target, { canStep: (_from, to) => this.#isGround(to) }).length)
      toast(THROUGH_FOG);
    return route;
  }

  send(moves: string): Promise<WalkOn> {
    return this.host.report(applyFunc(ProtoType.FOUR_MOVE_REQ, moves));
  }

  arrive(at: GridPos, isStopping: boolean): Arrival {
    const { posType, data } = this.board.cells.get(at) ?? {};
    const isExit = posType === CellType.exit;
    const mayLeave = isExit && this.meetConditions();
    const isSpent = this.host.desc.curE === 0;
    if (isExit && !mayLeave) toast(EXIT_SHUT);
    if (mayLeave)
      return isStopping && !isSpent ? 'stop' : this.#stopFor(() => this.#events.end(1), isStopping);
    if (isSpent) return this.#stopFor(() => this.#events.end(0, true), isStopping);
    switch (posType) {
      case CellType.enter:
        return 'stop';
      case CellType.npc:
      case CellType.jyNpc:
        return {
          ...meetMonster(Number(data)),
          sent: () => this.#events.useUp(at, () => applyFunc(ProtoType.FOUR_MONSTER_REQ)),
        };
      case CellType.realPos:
        if (this.host.model.r.includes(cellText(at)) && !this.host.model.isShut(cellText(at))) return 'go';
        return this.#stopFor(() => this.#events.ask(at, applyFunc(ProtoType.FOUR_EYE_OPEN_REQ)), isStopping);
      case CellType.falsePos:
        toast(FALSE_POSITION);
        this.board.delMapVoByKey(at);
        return 'go';
    }
    return this.#events.stopsOn(at) || isStopping
      ? this.#stopFor(() => this.#events.run(at, true), isStopping)
      : 'go';
  }

  /** The exit opens when all real positions are found. */
  meetConditions(): boolean {
    return this.host.model.en >= FourConfig.getRealPosCountByChapterId(this.chapterId);
  }

  /** Empties the cells that were walked on, unless the server still has something there. */
  updateRoads(): void {
    const { model } = this.host;
    for (const at of model.getRoads()) {
      const isLasting = LASTING.includes(this.board.typeOf(at) ?? CellType.road);
      const hasEvent = model.getMapPoint(cellText(at)) || model.isOwed(cellText(at));
      if (!isLasting && !hasEvent) this.board.delMapVoByKey(at);
    }
  }

  /** Shows the treasure when the server has just placed it; the walk waits meanwhile. */
  cameraFollowBz(): void {
    const at = this.host.model.getBzPos();
    if (!at || this.#knowsTreasure) return;
    this.#knowsTreasure = true;
    this.board.setBzCellVo(at);
    this.map.liftFog(at);
    // The walk takes the camera to the marker when it begins to wait, so the camera sets off after that.
    this.map.walk.hold(
      Promise.resolve()
        .then(() => this.map.showCell(at, PAN, PAN))
        .then(() => 'go'),
    );
  }

  #isGround(at: GridPos): boolean {
    return (this.board.typeOf(at) ?? CellType.obs) !== CellType.obs;
  }

  #isOpen(at: GridPos): boolean {
    return this.#isGround(at) && (this.map.fog?.isClear(at) ?? false);
  }

  /** Sends the cells, then runs a task. Touches wait for it also where a tap has ended the walk. */
  #stopFor(task: () => Promise<WalkOn> | undefined, isStopping: boolean): Arrival {
    return { waits: true, sent: isStopping ? () => this.#hold(task()) : task };
  }

  #hold(task: Promise<WalkOn> | undefined): undefined {
    if (task) this.map.walk.hold(task);
  }

  /** What was refused or lost there waits for the next step on it. */
  #meetOwnCell(): void {
    const { cell } = this.map.walk;
    if (!this.host.model.isOwed(cellText(cell))) this.#hold(this.#events.run(cell));
  }
}

function paramOf(rowMax: number): MapParam {
  const { unitPix, colMax } = FourMapConst;
  return {
    ...{ unitPix, colMax, rowMax, bgIsFixBgGrp: true },
    ...{ bgWidth: (colMax + 2 * MARGIN) * unitPix, bgHeight: (rowMax + 2 * MARGIN) * unitPix },
    ...{
      darkColMin: 1 - MARGIN,
      darkColMax: colMax + MARGIN,
      darkRowMin: 1 - MARGIN,
      darkRowMax: rowMax + MARGIN,
    },
  };
}
