import type { Container, PointData } from 'pixi.js';
import { CellMap } from '@/common/map/CellMap';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { removeTweens, tween } from '@/engine/motion/tween';
import type { Group } from '@/engine/ui/Group';
import type { Scroller } from '@/engine/ui/Scroller';
import { angleBetween } from '@/framework/helpers/MathUtils';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import type { Lattice } from './Lattice';

/** What tells one staggered map from another. */
export interface StaggeredLook<Icon> {
  lattice: Lattice;
  /** The class of its cells in the object pool. */
  cell: string;
  /** Marks a cell as one that the player may go to, or takes the mark off. */
  highlight(icon: Icon, isReachable: boolean, cell: GridPos): void;
}

/** The layer that shows the map. */
type Layer = Group & { mapScroll: Scroller; latticeGroup: Group };

type Walker = Container & { updateHeroAnimByAngle(angle: number): void };

/** The cells, walks and camera of a map in staggered rows, on which the server says where everybody goes. */
export class StaggeredMap<Icon extends Group> {
  readonly icons = new CellMap<Icon>();
  cameraTarget: PointData | undefined;
  /** What the camera adds to the place of its target. */
  cameraOffset: PointData = { x: 0, y: 0 };

  constructor(
    readonly layer: Layer,
    readonly look: StaggeredLook<Icon>,
  ) {
    layer.mapScroll.touchScroll = false;
    // The scroller knows how far it can go only when the layout is through.
    layer.on('resize', () => tween(layer).call(() => this.cameraFollow()));
  }

  addCell(cell: GridPos, height = this.look.lattice.sizes.gHight): Icon {
    const { gWidth, gHight } = this.look.lattice.sizes;
    const icon = ObjectPool.pop<Icon>(this.look.cell);
    icon.setSize(gWidth, height);
    icon.pivot.set(gWidth / 2, gHight / 2);
    this.place(icon, cell);
    this.layer.latticeGroup.addChild(icon);
    this.icons.set(cell, icon);
    return icon;
  }

  /** Gives all cells back to the pool. */
  clear(): void {
    for (const [, icon] of this.icons.entries) this.release(icon);
    this.icons.clear();
  }

  /** Takes a cell or a figure off the map and gives it back to the pool. */
  release(thing: Container): void {
    removeTweens(thing);
    thing.removeFromParent();
    ObjectPool.push(thing);
  }

  place(thing: Container, cell: GridPos): void {
    thing.position.copyFrom(this.look.lattice.centreOf(cell));
  }

  /** Marks these cells and no others. */
  highlight(reachable: readonly GridPos[]): void {
    for (const [cell, icon] of this.icons.entries) {
      this.look.highlight(
        icon,
        reachable.some((one) => isSameCell(one, cell)),
        cell,
      );
    }
  }

  /** A figure goes straight to a cell, however far that is. Resolves to false when it is stopped on its way. */
  walk(figure: Walker, cell: GridPos, time: number): Promise<boolean> {
    const { x, y } = this.look.lattice.centreOf(cell);
    figure.updateHeroAnimByAngle(angleBetween(figure, { x, y }));
    removeTweens(figure);
    return tween<Container>(figure, { onChange: () => this.cameraFollow() }).to({ x, y }, time).finished;
  }

  /** Brings the target to the middle; the scroller stops at the edges of the background. */
  cameraFollow(target = this.cameraTarget): void {
    this.cameraTarget = target;
    if (!target) return;
    const { mapScroll, width, height } = this.layer;
    mapScroll.scrollX = target.x - width / 2 + this.cameraOffset.x;
    mapScroll.scrollY = target.y - height / 2 + this.cameraOffset.y;
  }
}
