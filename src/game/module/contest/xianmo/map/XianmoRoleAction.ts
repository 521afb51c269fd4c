import type { PointData } from 'pixi.js';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { stage } from '@/engine/Stage';
import { angleBetween, distanceBetween } from '@/framework/helpers/MathUtils';
import { XianmoConfig } from '../XianmoConfig';
import { RoleState, XianmoMapConst } from '../XianmoConst';
import { XianmoPathFind } from './XianmoPathFind';
import type { XianmoRoleEntity } from './XianmoRoleEntity';
import { world } from './XianmoWorld';

const NOWHERE: GridPos = { x: -1, y: -1 };
/** Figures are still drawn so far to the left and right of the screen. */
const MARGIN = 110;

/** How a figure moves: along a way, or after another figure. */
export class XianmoRoleAction {
  /** A pursuit looks for a new way when its target changes cell, and when so many milliseconds are used up. */
  static readonly updateTrackTime = 1000;

  moveList: readonly PointData[] = [];
  moveIndex = 0;
  /** A balance: every new way takes a second off it, whatever has caused that. */
  trackTime = 0;
  /** The target's cell when the way was found. */
  trPoint = NOWHERE;
  readonly #speed = XianmoConfig.getInitNumber('moveSpeed') / 1000;

  constructor(readonly entity: XianmoRoleEntity) {}

  updateMovePoints(points: readonly PointData[] = []): void {
    this.moveList = points;
    this.moveIndex = 0;
  }

  resetTrackData(): void {
    this.trackTime = 0;
    this.trPoint = NOWHERE;
  }

  /** One frame of the walk; false when it is over. What is left of a step at a point is lost. */
  move(ms: number): boolean {
    const { entity } = this;
    const point = this.moveList[this.moveIndex];
    if (!point) {
      this.updateMovePoints();
      this.resetTrackData();
      return false;
    }
    const step = this.#speed * ms;
    const distance = distanceBetween(entity, point);
    if (distance) entity.updateAnimAngle(angleBetween(entity, point));
    if (distance <= step) {
      entity.position.copyFrom(point);
      this.moveIndex++;
    } else {
      const share = step / distance;
      entity.position.set(entity.x + (point.x - entity.x) * share, entity.y + (point.y - entity.y) * share);
    }
    return true;
  }

  /** One frame of the pursuit. */
  track(ms: number): void {
    const { entity } = this;
    const target = world().getRoleEntity(entity.trackAid);
    if (!target) {
      this.resetTrackData();
      entity.updateNextRoleState([RoleState.standing]);
      return;
    }
    if (entity.reaches(target)) {
      entity.resetTrack();
      entity.updateNextRoleState();
      return;
    }
    this.trackTime += ms;
    const cell = XianmoPathFind.grid.cellAt(target);
    if (!isSameCell(cell, this.trPoint) || this.trackTime > XianmoRoleAction.updateTrackTime) {
      this.trPoint = cell;
      this.trackTime -= XianmoRoleAction.updateTrackTime;
      this.updateMovePoints(XianmoPathFind.findPath(entity, cell));
    }
    this.move(ms);
  }

  /** Hides a figure that is out of the player's sight. */
  isShow(): void {
    const { entity } = this;
    const { myRole } = world();
    if (!myRole || myRole === entity) return;
    entity.visible =
      Math.abs(entity.x - myRole.x) <= reach(myRole.x, stage.width, XianmoMapConst.bgWidth) + MARGIN &&
      Math.abs(entity.y - myRole.y) <= reach(myRole.y, stage.height, XianmoMapConst.bgHeight);
  }
}

/** How far one sees from a place: half a screen, and more near the map's edges, where the camera stops. */
function reach(place: number, screen: number, map: number): number {
  if (place <= screen / 2) return screen - place;
  return place >= map - screen / 2 ? place - (map - screen) : screen / 2;
}
