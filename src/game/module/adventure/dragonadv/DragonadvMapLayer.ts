/*
 * Draws the map of one chapter and moves the figure and the camera over it. `open` lays the map,
 * `setCurDragon` brings boss, exit and buildings in line with the run, and `placeFigure` sets the
 * figure down without a flight. A tap goes through `flyTo`, which stops short of the first cell
 * that blocks. The end of the flight then reports the cell reached and deals with whatever stood
 * in the way.
 */
import type { FederatedPointerEvent, PointData } from 'pixi.js';
import { Mitsurugi } from '@/common/figure/Mitsurugi';
import type { FullDlg } from '@/common/frame/FullDlg';
import { CellMap } from '@/common/map/CellMap';
import { Grid } from '@/common/map/Grid';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapExit } from '@/common/map/MapExit';
import { removeTweens, tween } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { angleBetween, distanceBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BasePart } from '@/framework/view/BasePart';
import type { DadvDataVo } from './DadvDataVo';
import { DragonadvConfig, type EventCell } from './DragonadvConfig';
import { DaDMapConst, DragonadvEventType, DragonadvState } from './DragonadvConst';
import { DragonadvMapBuild } from './DragonadvMapBuild';
import { flightOf } from './flightOf';

const { unitPix, bgWidth, bgHeight } = DaDMapConst;
const { boss } = DragonadvEventType;

/** The map of a chapter. A tap lets the player fly straight there, until something stands in his way. */
export class DragonadvMapLayer extends skinned(BasePart, 'DragonadvMapLayerSkin') {
  readonly grid = new Grid(DaDMapConst);
  readonly mitsurugi = new Mitsurugi();
  /**
   * Keyed by the main cell, so a later update finds its building instead of adding a second one.
   */
  readonly #builds = new CellMap<DragonadvMapBuild>();
  readonly #cells: CellMap<EventCell>;
  #exit: MapExit | undefined;
  /**
   * Whether the figure rests on the entrance. It changes on placing and landing, not during a
   * flight, and decides whether the entrance blocks.
   */
  #isInEnter = false;
  /** The player looks at another place until the next flight. */
  #looksAway = false;

  constructor(
    private curDragon: DadvDataVo,
    private readonly onTap: () => void,
  ) {
    super();
    // Read once: the cells stay those of this chapter, whichever run `setCurDragon` is given
    // later.
    this.#cells = DragonadvConfig.getMapDict(curDragon.id);
    Object.assign(this.bgImg, {
      width: bgWidth,
      height: bgHeight,
      source: DragonadvConfig.getChapter(curDragon.id)?.bgmap ?? '',
    });
    Object.assign(this.boardGp, this.grid.box);
    this.mitsurugi.includeInLayout = false;
    // A missing size or 0 falls back to 1, as a scale of 0 would make the figure vanish.
    this.mitsurugi.scale.set(DragonadvConfig.getInitNumber('flightSize') || 1);
    this.lightGroup.addChild(this.mitsurugi);
  }

  /** Lays the map behind the title of a full screen. It ends when it leaves the stage. */
  open(frame: FullDlg): void {
    frame.layMap(this);
    this.mitsurugi.open();
    this.setCurDragon(this.curDragon);
    this.placeFigure();
  }

  /** Shows the run as it is now. */
  setCurDragon(run: DadvDataVo): void {
    this.curDragon = run;
    for (const [cell, { eventId, isMain }] of this.#cells.entries) {
      // A boss covers 3 by 3 cells, yet must be drawn once and not nine times.
      if (!isMain) continue;
      const type = DragonadvConfig.getEventType(eventId);
      if (type === DragonadvEventType.enter) this.#updateEnter(cell);
      else if (type === boss) this.#updateBoss(cell, eventId);
      else this.#updateBuild(cell, eventId);
    }
  }

  /** Puts the figure where the server knows it. */
  placeFigure(): void {
    // A flight still under way would carry the figure off again.
    removeTweens(this.mitsurugi);
    this.mitsurugi.position.copyFrom(this.grid.centreOf(this.curDragon.p));
    this.#isInEnter = this.#typeOn(this.curDragon.p) === DragonadvEventType.enter;
    this.cameraFollow();
  }

  /** Flies towards a point of the map. */
  flyTo(point: PointData): void {
    const { mitsurugi, grid } = this;
    const start = grid.cellAt(mitsurugi);
    // A tap on the figure's own cell leaves a running flight alone.
    if (isSameCell(start, grid.cellAt(point))) return;
    const { end, blocked } = flightOf(grid, mitsurugi, point, (cell) => this.#checkCollison(cell));
    const onEnd = () => this.#scrollToPosComplete(blocked);
    // Both must stop: an older flight would pull at the figure, and a camera glide would fight
    // with following it.
    removeTweens(mitsurugi, this.containGroup);
    // The obstacle is right beside him, so it is dealt with at once, without a flight.
    if (isSameCell(end, start)) {
      onEnd();
      return;
    }
    const goal = grid.centreOf(end);
    mitsurugi.updateHeroAnimByAngle(angleBetween(mitsurugi, goal));
    // Keeps the speed even over any distance: at 150 ms a cell, a goal 216 pixels away is 3 cells
    // and takes 450 ms.
    const time = (DragonadvConfig.mapMoveTime * distanceBetween(mitsurugi, goal)) / unitPix;
    const onChange = () => {
      if (!this.#looksAway) this.cameraFollow();
    };
    this.#looksAway = false;
    tween(mitsurugi, { onChange, onEnd }).to(goal, time);
  }

  cameraFollow(): void {
    this.containGroup.position.copyFrom(this.grid.viewOn(this.mitsurugi, this));
  }

  /** Moves the camera to a cell, then calls back. */
  cameraToDotPos(cell: GridPos, time: number, onEnd?: () => void): void {
    // Set first, so that a flight under way no longer drags the camera back.
    this.#looksAway = true;
    removeTweens(this.containGroup);
    tween(this.containGroup, { onEnd }).to(this.grid.viewOn(this.grid.centreOf(cell), this), time);
  }

  /** The boss fades in under a flash. */
  showMonsterRefrsh(): void {
    if (!this.bossGrp.visible) return;
    this.tween(this.bossGrp).set({ alpha: 0 }).wait(12).to({ alpha: 1 }, 630);
    for (const flash of [this.flashImg1, this.flashImg2]) {
      flash.blendMode = 'add';
      flash.position.copyFrom(this.bossGrp);
      this.tween(flash).to({ alpha: 1 }, 250).to({ alpha: 0 }, 500);
    }
  }

  showExportRefrsh(): void {
    // The exit exists only once `setCurDragon` has seen a run in the exit state, so that call has
    // to come first.
    this.#exit?.appear();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this, 'resize', () => this.cameraFollow());
    this.listen(this.containGroup, 'pointertap', (event: FederatedPointerEvent) => {
      this.onTap();
      // The point is turned into the map's own coordinates, which accounts for how far the camera
      // has moved.
      this.flyTo(this.unitGroup.toLocal(event.global));
    });
  }

  protected override leaveStage(): void {
    super.leaveStage();
    // These run on the free `tween` and not on `this.tween`, so they are ended here by hand.
    removeTweens(this.mitsurugi, this.containGroup);
  }

  #updateEnter(cell: GridPos): void {
    Object.assign(this.enterImg, this.grid.centreOf(cell), {
      width: unitPix,
      height: unitPix,
      visible: true,
    });
  }

  #updateBoss(cell: GridPos, eventId: number): void {
    const { st } = this.curDragon;
    const centre = this.grid.centreOf(cell);
    const monster = DragonadvConfig.getMonster(eventId);
    // Only a boss that isn't shown yet is set up, so later updates don't start its figure anew.
    if (st === DragonadvState.boss && !this.bossGrp.visible && monster) {
      this.bossGrp.position.copyFrom(centre);
      this.bossMc.scale.set(DragonadvConfig.getInitNumber('bossSize') || 1);
      this.bossMc.show(monster.model);
    }
    this.bossGrp.visible = st === DragonadvState.boss;
    // Made once and kept, however often the run is updated.
    if (st === DragonadvState.exit) this.#exit ??= this.unitGroup.addChild(new MapExit(centre));
  }

  #updateBuild(cell: GridPos, eventId: number): void {
    let build = this.#builds.get(cell);
    if (!build) {
      build = this.unitGroup.addChild(new DragonadvMapBuild());
      build.includeInLayout = false;
      // The block reaches one cell right and one up. From a main cell of 4, 7 it covers 4 to 5 and
      // 6 to 7, so its middle is 4.5, 6.5.
      build.position.copyFrom(this.grid.centreOf({ x: cell.x + 0.5, y: cell.y - 0.5 }));
      build.setEventConf(DragonadvConfig.getEventData(eventId));
      this.#builds.set(cell, build);
    }
    build.updateVo(this.curDragon.getEventVo(eventId));
  }

  #typeOn(cell: GridPos): number {
    return DragonadvConfig.getEventType(this.#cells.get(cell)?.eventId);
  }

  #checkCollison(cell: GridPos): boolean {
    const covered = this.#cells.get(cell);
    if (!covered) return false;
    // A building gives way once it has all its stars.
    if (DragonadvConfig.isBuilding(covered.eventId)) return !this.curDragon.getEventIsPass(covered.eventId);
    if (this.#typeOn(cell) !== boss) return !this.#isInEnter;
    const { st } = this.curDragon;
    // All nine cells block while the boss stands; afterwards only the middle one does, where the
    // exit is.
    return st === DragonadvState.boss || (st === DragonadvState.exit && covered.isMain);
  }

  #scrollToPosComplete(blocked: GridPos | undefined): void {
    const cell = this.grid.cellAt(this.mitsurugi);
    // Renewed before the checks below, which need to know where he has landed.
    this.#isInEnter = this.#typeOn(cell) === DragonadvEventType.enter;
    if (!this.#isInEnter) void this.#tellCell(cell);
    const eventId = blocked && this.#cells.get(blocked)?.eventId;
    if (!blocked || !eventId) return;
    if (DragonadvConfig.isBuilding(eventId))
      App.ViewManager.open(ViewConst.DragonadvTask, eventId, blocked.x, blocked.y);
    else if (this.#typeOn(blocked) === boss || !this.#isInEnter)
      void applyFunc(ProtoType.DADV_EVENT_REQ, blocked.x, blocked.y, 0);
  }

  /** A server that refuses the cell knows the figure elsewhere. */
  async #tellCell({ x, y }: GridPos): Promise<void> {
    const answer = await applyFunc(ProtoType.DADV_MOVE_REQ, x, y);
    // Only a clear refusal moves him back; after a lost answer he stays where he is.
    if (answer && !answer.ok && !answer.lost) this.placeFigure();
  }
}
