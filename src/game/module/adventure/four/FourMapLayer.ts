import { confirm } from '@/common/confirm';
import type { FullDlg } from '@/common/frame/FullDlg';
import type { MapParam } from '@/common/map/Grid';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapLayer } from '@/common/map/MapLayer';
import type { CellIcon, MapMode, MapStart } from '@/common/map/MapMode';
import { meetMonster } from '@/common/map/meetMonster';
import { searchRoute } from '@/common/map/searchRoute';
import type { Arrival, StepCost, WalkOn } from '@/common/map/WalkRules';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { Answer } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';
import { FourBoard } from './FourBoard';
import { FourConfig } from './FourConfig';
import { CellType, cellText, FourMapConst, MapEnd, PuzzleStage, readCell } from './FourConst';
import type { FourBody, FourModel } from './FourModel';

const EXIT_SHUT = 13548;
const FALSE_POSITION = 13549;
const THROUGH_FOG = 13558;
/** The texts of a puzzle: why it refuses in its first two stages, its question, and the button that agrees. */
const PICTURE = { refusals: [13550, 13551], question: 13556, button: 13557 };
const MECHANISM = { refusals: [13552, 13553], question: 13554, button: 13555 };

const MECHANISMS: Readonly<Record<number, number>> = {
  [CellType.tcJg]: ViewConst.FillVacancyView,
  [CellType.lpJg]: ViewConst.BaGuaView,
  [CellType.ddJg]: ViewConst.LightLampView,
};
/** What a cell keeps when it has been walked on. */
const LASTING: readonly number[] = [
  CellType.enter,
  CellType.exit,
  CellType.realPos,
  CellType.trap,
  CellType.road,
];
/** The cells of fog and background around the map. */
const MARGIN = 3;
/** The state of the run and the name of the chapter lie over the map. */
const BARS = { top: 198, bottom: 180 };
/** Milliseconds of the camera's way to the treasure, and of its stay. */
const PAN = 1000;

/** What the layer needs of its screen. */
export interface FourMapHost extends BaseView<FourModel> {
  readonly desc: { curE: number };
  /** Waits for a request, and shows what came of it in these words. */
  report(request: Promise<Answer<FourBody>> | null, shown?: ResultRecord): Promise<WalkOn>;
}

/** The walk through a chapter: where it stops, and what each cell does then. */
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
      if (isSpent) void this.#end(0, true);
      return !isSpent;
    },
    pay: () => void this.host.desc.curE--,
    refund: () => void this.host.desc.curE++,
  };
  readonly map: MapLayer;
  readonly board: FourBoard;
  #knowsTreasure = false;

  constructor(
    private readonly host: FourMapHost,
    readonly chapterId: number,
  ) {
    this.param = paramOf(FourConfig.map.where('chapter', chapterId).length);
    this.map = new MapLayer(this);
    this.board = new FourBoard(this.map, chapterId, (at) => {
      // Until his next stop the server knows the player on a cell that he may have left.
      if (cellText(at) === host.model.p && isSameCell(at, this.map.walk.cell)) void this.#event(at);
    });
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
    if (mayLeave) return isStopping && !isSpent ? 'stop' : this.#stopFor(() => this.#end(1), isStopping);
    if (isSpent) return this.#stopFor(() => this.#end(0, true), isStopping);
    switch (posType) {
      case CellType.enter:
        return 'stop';
      case CellType.npc:
      case CellType.jyNpc:
        return {
          ...meetMonster(Number(data)),
          sent: () => this.#useUp(at, () => applyFunc(ProtoType.FOUR_MONSTER_REQ)),
        };
      case CellType.realPos:
        if (this.host.model.r.includes(cellText(at)) && !this.host.model.isShut(cellText(at))) return 'go';
        return this.#stopFor(() => this.#ask(at, applyFunc(ProtoType.FOUR_EYE_OPEN_REQ)), isStopping);
      case CellType.falsePos:
        toast(FALSE_POSITION);
        this.board.delMapVoByKey(at);
        return 'go';
    }
    return this.#stopsOn(at) || isStopping ? this.#stopFor(() => this.#event(at, true), isStopping) : 'go';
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

  /** Whether the event of a cell stops a walk. A puzzle that isn't ready says why. */
  #stopsOn(at: GridPos): boolean {
    const type = this.board.typeOf(at) ?? CellType.road;
    if (type === CellType.trap) return this.board.isTrapUp(at);
    if (type !== CellType.cbt && !MECHANISMS[type]) return !LASTING.includes(type);
    const refusal = (type === CellType.cbt ? PICTURE : MECHANISM).refusals[this.#stageOf(at)];
    if (refusal) toast(refusal);
    return !refusal;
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
    if (!this.host.model.isOwed(cellText(cell))) this.#hold(this.#event(cell));
  }

  /** Runs the event of a cell. Without force a puzzle is offered only where it was begun. */
  #event(at: GridPos, force = false): Promise<WalkOn> | undefined {
    const { posType = CellType.road, data } = this.board.cells.get(at) ?? {};
    const percent = () => accMul(Number(data), 100);
    switch (posType) {
      case CellType.chest:
      case CellType.seniorChest:
        return this.#useUp(at, () => applyFunc(ProtoType.FOUR_BOX_REQ));
      case CellType.trap:
        return this.board.isTrapUp(at)
          ? this.#useUp(at, () => applyFunc(ProtoType.FOUR_TRAP_REQ, percent()))
          : undefined;
      case CellType.spring:
        return this.#useUp(at, () => applyFunc(ProtoType.FOUR_WATER_REQ, percent()));
      case CellType.walk:
        return this.#useUp(at, () => applyFunc(ProtoType.FOUR_WALK_REQ, data));
      case CellType.bz:
        return this.#useUp(at, () => applyFunc(ProtoType.FOUR_TREASURE_REQ), {
          text: FourConfig.getBzNameByChapterId(this.host.model.id),
        });
    }
    if (!force && this.#stageOf(at) < PuzzleStage.begun) return undefined;
    const mechanism = MECHANISMS[posType];
    if (mechanism) return this.#offerMechanism(at, mechanism);
    return posType === CellType.cbt ? this.#offerPicture(at) : undefined;
  }

  #useUp(at: GridPos, ask: () => Promise<Answer<FourBody>> | null, shown?: ResultRecord): Promise<WalkOn> {
    this.board.delMapVoByKey(at);
    return this.#ask(at, ask(), shown);
  }

  /** The event of a cell is a request of its own: that may fail where the move to the cell has counted. */
  async #ask(at: GridPos, request: Promise<Answer<FourBody>> | null, shown?: ResultRecord): Promise<WalkOn> {
    this.host.model.noteEvent(cellText(at), await request);
    return this.host.report(request, shown);
  }

  #end(hasLeft: number, isSpent?: boolean): Promise<WalkOn> {
    return this.host.report(applyFunc(ProtoType.FOUR_END_REQ, hasLeft, isSpent), {
      isSucceed: hasLeft === 1,
    });
  }

  async #offerMechanism(at: GridPos, viewId: number): Promise<WalkOn> {
    if (!(await this.board.floatTitle(at).finished)) return 'stay';
    this.board.delMapVoByKey(at);
    const agrees = await this.#asks(MECHANISM);
    if (!this.map.onStage) return 'stay';
    if (!agrees) return this.host.report(applyFunc(ProtoType.FOUR_EVENT_CLOSE_REQ));
    await App.ViewManager.prompt(viewId, cellText(at));
    // A mechanism that the server hasn't settled is still there.
    return this.host.model.getMapPoint(cellText(at)) ? 'back' : 'go';
  }

  async #offerPicture(at: GridPos): Promise<WalkOn> {
    const isSolved =
      (await this.#asks(PICTURE)) &&
      this.map.onStage &&
      (await App.ViewManager.prompt(ViewConst.TreasureMapView, cellText(at)));
    if (!this.map.onStage) return 'stay';
    return this.host.report(applyFunc(ProtoType.FOUR_MAP_END_REQ, isSolved ? MapEnd.solved : MapEnd.givenUp));
  }

  /** What is refused may never come back, so only the buttons of the question answer it, no tap beside it. */
  #asks({ question, button }: typeof PICTURE): Promise<boolean> {
    const answer = confirm({ contStr: trRich(question), rightBtnStr: tr(button), about: this.host });
    const screen = App.ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView);
    screen?.setCommDlg({ BgCanTouch: false });
    return answer;
  }

  #stageOf(at: GridPos): number {
    return this.host.model.getMapPoint(cellText(at))?.ts ?? PuzzleStage.hidden;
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
