import { type FederatedPointerEvent, Graphics } from 'pixi.js';
import { clock } from '@/engine/clock';
import { removeTweens, tween } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { Image } from '@/engine/ui/Image';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { BasePart } from '@/framework/view/BasePart';
import type { FullDlg } from '../frame/FullDlg';
import { screenOf } from '../frame/screenOf';
import { MAP_QUESTIONS } from './askOnMap';
import { CellMap } from './CellMap';
import { CellPictures } from './CellPictures';
import { DragonMapDark } from './DragonMapDark';
import { DragonMapPath } from './DragonMapPath';
import type { Fog } from './Fog';
import { Grid } from './Grid';
import type { GridPos } from './GridPos';
import { GridWalk, type WalkGround } from './GridWalk';
import type { MapMode } from './MapMode';
import { SideFog } from './SideFog';

/** The edge of an icon. */
const ICON = 80;

const SHADOW = 'zjm_mc_baiyun_001_png';
const SHADOW_WIDTH = 640;
/** So far beyond the edges of the map its land may still be seen. */
const BEYOND = 360;
/** The shadows of clouds: how far down the map they pass, how large they are, and how long their way takes. */
const SHADOWS = [
  { down: 0.3, scale: 2, time: 52000, lead: 0.4 },
  { down: 0.72, scale: 2.6, time: 70000, lead: 0.75 },
];

/** A grid map that the player walks by touch, with the camera on his marker. A `MapMode` says what lies on it. */
export class MapLayer extends skinned(BasePart, 'MapLayerSkin') implements WalkGround {
  readonly grid: Grid;
  readonly path: DragonMapPath;
  readonly icons: CellPictures;
  readonly fog: Fog | undefined;
  readonly walk: GridWalk;
  readonly #mode: MapMode;
  readonly #seen = new CellMap<true>();
  #touchedAt = Number.NEGATIVE_INFINITY;

  constructor(mode: MapMode) {
    super();
    this.#mode = mode;
    this.grid = new Grid(mode.param);
    this.path = new DragonMapPath(this, this.grid, mode);
    this.icons = new CellPictures(this.unitGroup, this.grid, ICON);
    this.fog = this.#makeFog();
    this.walk = new GridWalk(this, mode);
    this.#layOut();
    this.#listen();
  }

  /** Lays the map behind the title of a full screen and draws it. It ends when that screen leaves the stage. */
  open(frame: FullDlg): void {
    frame.layMap(this);
    this.myDot.avaIconGp.update();
    this.myDot.showBreath();
    this.#driftClouds();
    this.rebuild();
  }

  /** Draws everything anew from what the server knows. A walk that is under way is forgotten, with its question. */
  rebuild(): void {
    closeQuestions();
    const start = this.#mode.start();
    if (!start) {
      this.walk.reset();
      return;
    }
    this.bgImg.source = start.background ?? '';
    this.farImg.source = this.farGp.visible ? this.bgImg.source : '';
    this.icons.clear();
    this.#seen.clear();
    this.fog?.initDarks(start.cell, start.roads);
    for (const cell of this.grid.cells) this.#reveal(cell);
    this.walk.reset(start.cell);
    this.#mode.drawn?.();
  }

  /** Lifts the fog around a cell, and shows what comes into sight. */
  liftFog(cell: GridPos): void {
    for (const each of this.fog?.setDarkLight(cell) ?? []) this.#reveal(each);
  }

  /** Asks the mode for the icon of a cell again, since something else lies there now. */
  redraw(cell: GridPos): void {
    this.#seen.take(cell);
    if (!this.#reveal(cell)) this.icons.remove(cell);
  }

  glide(cell: GridPos, onEnd: () => void): void {
    removeTweens(this.myDot);
    const onChange = () => this.cameraFollow();
    // Nobody meets anything behind a page that he has opened on his way, such as his bag.
    const arrive = () => (this.#isCovered ? this.walk.stop() : onEnd());
    tween(this.myDot, { onChange, onEnd: arrive }).to(this.grid.centreOf(cell), this.#mode.stepTime);
  }

  place(cell: GridPos): void {
    removeTweens(this.myDot, this.containGroup);
    this.myDot.position.copyFrom(this.grid.centreOf(cell));
    this.cameraFollow();
  }

  /** Keeps the marker in view: in the middle, unless the mode says what else is to be seen. */
  cameraFollow(): void {
    const { grid, myDot } = this;
    const { bars } = this.#mode;
    this.containGroup.position.copyFrom(bars ? grid.viewAround(myDot, this, bars) : grid.viewOn(myDot, this));
  }

  /** Moves the camera to a cell, stays there for a while, and returns to the marker. */
  async showCell(cell: GridPos, way: number, stay: number): Promise<void> {
    const view = this.grid.viewOn(this.grid.centreOf(cell), this);
    await tween(this.containGroup).to(view, way).wait(stay).finished;
    this.cameraFollow();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.walk.reset();
    closeQuestions();
    this.icons.clear();
    this.fog?.delAllDarks();
  }

  get #isCovered(): boolean {
    const screen = screenOf(this);
    return screen !== undefined && App.ViewManager.mainScreen !== screen;
  }

  #makeFog(): Fog | undefined {
    const { fog } = this.#mode;
    if (fog === 'corners') return new DragonMapDark(this.darkGroup, this.grid);
    return fog && new SideFog(this.darkGroup, this.grid, (from, to) => fog.isOpen(from, to));
  }

  #layOut(): void {
    const { unitPix, colMax, rowMax, bgWidth, bgHeight, bgIsFixBgGrp } = this.#mode.param;
    const background = { width: bgWidth, height: bgHeight };
    const { box } = this.grid;
    Object.assign(this.containGroup, background);
    if (bgIsFixBgGrp) Object.assign(this.bgImg, background);
    // Land goes on where its picture ends; one that ends with the cells is a building.
    this.farGp.visible = box.x >= unitPix;
    this.farFogImg.visible = this.#mode.fog === 'corners';
    Object.assign(this.farGp, { x: -bgWidth, y: -bgHeight, width: 3 * bgWidth, height: 3 * bgHeight });
    Object.assign(this.boardGp, box);
    const lines = this.linesGp.addChild(new Graphics());
    for (let col = 0; col <= colMax; col++) lines.rect(col * unitPix - 1, 0, 2, box.height);
    for (let row = 0; row <= rowMax; row++) lines.rect(0, row * unitPix - 1, box.width, 2);
    lines.fill({ color: Palette.ink, alpha: 0.14 });
  }

  #listen(): void {
    const { unitGroup, walk } = this;
    const cellOf = (event: FederatedPointerEvent) => this.grid.cellAt(unitGroup.toLocal(event.global));
    unitGroup.on('pointerdown', (event) => {
      if (clock.now() - this.#touchedAt < (this.#mode.touchGap ?? 0)) return;
      this.#touchedAt = clock.now();
      walk.aim(cellOf(event));
    });
    if (!this.#mode.ignoresDrags) unitGroup.on('pointermove', (event) => walk.drag(cellOf(event)));
    unitGroup.on('pointertap', () => walk.release());
    // A way that was drawn ends without a tap.
    unitGroup.on('pointerup', (event) => strayTaps.hasSwiped(event) && walk.release());
    unitGroup.on('pointerupoutside', () => walk.release());
    // The tap follows at once, unless it is a stray one.
    unitGroup.on('pointerup', () => queueMicrotask(() => walk.abandon()));
    unitGroup.on('pointercancel', () => walk.abandon());
    this.on('resize', () => this.cameraFollow());
  }

  /** Shows what lies on a cell that has come into sight, and says whether something does. */
  #reveal(cell: GridPos): boolean {
    if (!this.grid.contains(cell) || this.#seen.has(cell) || this.fog?.getDarkData(cell) === 0) return false;
    this.#seen.set(cell, true);
    const { icon, zoom, isEmpty = false } = this.#mode.reveal(cell) ?? {};
    if (icon) setGray(this.icons.show(cell, icon, zoom), isEmpty);
    return Boolean(icon);
  }

  /** Lets the shadows of clouds pass over open land. */
  #driftClouds(): void {
    removeTweens(...this.shadeGp.removeChildren());
    if (!this.farGp.visible) return;
    const { bgWidth, bgHeight } = this.#mode.param;
    for (const { down, scale, time, lead } of SHADOWS) {
      const image = Object.assign(new Image(SHADOW), { tint: Palette.ink, alpha: 0.2 });
      image.scale.set(scale);
      image.y = bgHeight * down;
      this.shadeGp.addChild(image);
      const [from, to] = [-SHADOW_WIDTH * scale - BEYOND, bgWidth + BEYOND];
      const start = from + (to - from) * lead;
      this.tween(image)
        .set({ x: start })
        .to({ x: to }, time * (1 - lead))
        .call(() => this.tween(image, { loop: true }).set({ x: from }).to({ x: to }, time));
    }
  }
}

/** Nobody can answer for a marker that has gone elsewhere. */
function closeQuestions(): void {
  for (const question of MAP_QUESTIONS) App.ViewManager.close(question);
}
