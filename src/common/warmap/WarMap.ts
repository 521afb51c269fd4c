import { type Container, type FederatedPointerEvent, type PointData, RenderLayer } from 'pixi.js';
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { BasePart } from '@/framework/view/BasePart';
import type { FullDlg } from '../frame/FullDlg';
import { Grid, type MapParam } from '../map/Grid';
import type { GridPos } from '../map/GridPos';

/**
 * How far the map may be pulled into the window beyond its own edges, so that bars cover nothing of it. Its ground goes
 * on there as in a mirror.
 */
interface MapMargin {
  top?: number;
  bottom?: number;
}

/** The pictures of the ground reach so far under their neighbours: where they only touch, the dark below shows as a line. */
const OVERLAP = 1;

/**
 * The ground of a map on which many players meet: background, grid and the groups for what stands and moves on it,
 * under a camera. What a tap means and how figures walk is up to the mode, which extends it.
 */
export class WarMap extends skinned(BasePart, 'WarMapSkin') {
  readonly grid: Grid;
  /** What is drawn over all figures, such as their names, and what over everything, such as buttons. */
  readonly signLayer = this.containGroup.addChildAt(
    new RenderLayer(),
    this.containGroup.getChildIndex(this.topGroup),
  );
  readonly topLayer = this.containGroup.addChild(new RenderLayer());
  /** What the camera keeps in the middle: a figure, or any point of the grid. */
  cameraTarget: PointData | undefined;

  constructor(
    readonly param: MapParam,
    readonly margin: MapMargin = {},
  ) {
    super();
    this.grid = new Grid(param);
    this.#layOut(margin);
    this.unitGroup.on('pointertap', (event: FederatedPointerEvent) => {
      if (event.target === this.unitGroup)
        this.tapped(this.grid.cellAt(this.unitGroup.toLocal(event.global)));
    });
    this.on('resize', () => this.cameraFollow(true));
  }

  /** Whether fingers move the map. While they may, the camera follows only when it is forced to. */
  get isDraggable(): boolean {
    return this.mapScroll.touchScroll;
  }
  set isDraggable(value: boolean) {
    this.mapScroll.touchScroll = value;
  }

  /** Lays the map behind the title of a full screen. */
  layInto(frame: FullDlg): void {
    frame.bgImgStr2 = '';
    frame.layMap(this);
  }

  /** One picture for the whole background, or a square number of them, row by row. */
  showBackground(...pictures: string[]): void {
    const across = Math.ceil(Math.sqrt(pictures.length));
    const width = this.param.bgWidth / across;
    const height = this.param.bgHeight / across;
    for (const old of this.bgGroup.removeChildren()) old.destroy();
    const lay = (picture: string, column: number, y: number) => {
      const image = this.bgGroup.addChild(new Image(picture));
      image.position.set(column * width, y);
      if (this.param.bgIsFixBgGrp !== false) image.setSize(width + OVERLAP, height + OVERLAP);
      return image;
    };
    pictures.forEach((picture, index) => {
      const [column, row] = [index % across, Math.floor(index / across)];
      lay(picture, column, row * height);
      if (this.margin.top && row === 0) lay(picture, column, OVERLAP).scale.y = -1;
      if (this.margin.bottom && row === across - 1) lay(picture, column, (row + 2) * height).scale.y = -1;
    });
  }

  /** Brings the target to the middle, as far as the edges of the map allow. */
  cameraFollow(force = false): void {
    const target = this.cameraTarget;
    if (!target || (this.isDraggable && !force)) return;
    // On a screen that has just opened, the window has no size yet.
    this.validateNow();
    this.mapScroll.scrollX = target.x + this.lightGroup.x - this.width / 2;
    this.mapScroll.scrollY = target.y + this.lightGroup.y - this.height / 2;
  }

  /** Draws a part of a figure in one of these layers, for as long as the figure is on the map. */
  raise(figure: Container, part: Container, layer = this.signLayer): void {
    layer.attach(part);
    figure.once('removed', () => layer.detach(part));
  }

  /** Where a point of the grid shows in the window by now. */
  windowPointOf({ x, y }: PointData): PointData {
    const { lightGroup, mapScroll } = this;
    return { x: x + lightGroup.x - mapScroll.scrollX, y: y + lightGroup.y - mapScroll.scrollY };
  }

  /** How far aside something must go that reaches so far to both sides of a point, so that the window shows it whole. */
  shiftInto(point: PointData, reach: number): number {
    const { x } = this.windowPointOf(point);
    return Math.max(reach, Math.min(this.width - reach, x)) - x;
  }

  /** A tap on the ground. What takes touches itself, a figure or a building, keeps them. */
  tapped(_cell: GridPos): void {}

  #layOut({ top = 0, bottom = 0 }: MapMargin): void {
    const { unitPix, colMax, rowMax, bgWidth, bgHeight } = this.param;
    this.containGroup.setSize(bgWidth, top + bgHeight + bottom);
    for (const group of [this.bgGroup, this.darkGroup])
      Object.assign(group, { width: bgWidth, height: bgHeight, y: top });
    const [width, height] = [unitPix * colMax, unitPix * rowMax];
    const cells = { width, height, x: (bgWidth - width) / 2, y: top + (bgHeight - height) / 2 };
    for (const part of [this.gridImg, this.unitGroup, this.lightGroup, this.topGroup])
      Object.assign(part, cells);
  }
}
