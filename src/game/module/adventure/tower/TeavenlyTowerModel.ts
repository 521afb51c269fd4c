import type { Look } from '@/common/figure/look';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { set } from '@/framework/module/rules';
import type { BoardCell, Channel } from './board';
import { TeavenlyTowerConfig, type TowerFloor } from './TeavenlyTowerConfig';
import { FLOORS_A_TOWER, GameType, Tower } from './TeavenlyTowerConst';

/** Who has cleared a floor: with his power `s` in a fight, or in so many seconds. */
export interface RecordedClear {
  actVo?: { avo?: Look & { s?: Numeric } };
  isFight?: boolean;
  time?: number;
}

/** How far the player has climbed each tower. */
export class TeavenlyTowerModel extends BaseModel {
  static override readonly rules = {
    pass: set.notZero.as((ids: readonly Numeric[]) => ids.map(Number).sort((one, other) => one - other)),
    pvo: set.notZero,
    map: set.notZero,
    apMap: set.notZero,
    nowMap: set.notZero,
    ap: set.into('isAll').as(Boolean),
  };

  /** The floors passed, of all towers, ascending. */
  pass: readonly number[] = [];
  pvo: Readonly<Record<number, readonly RecordedClear[]>> = {};
  /** The board of the puzzle that is played. */
  map: { map?: readonly BoardCell[] } = {};
  /** Of the Heavenly Dao tower: whether all is passed, and the floor to play next, or else the top. */
  isAll = false;
  now = 1;
  /** The same of the further towers, by type. */
  apMap: Readonly<Record<number, boolean>> = {};
  nowMap: Readonly<Record<number, number>> = {};

  /** The passed floors, the current one and up to two above it, the highest first. */
  getDataList(type: number): TowerFloor[] {
    const floorOf = (id: Numeric | undefined) => TeavenlyTowerConfig.getConfByType(type, id);
    const current = this.isTowerAll(type) ? undefined : floorOf(this.getTowerNow(type));
    const next = floorOf(current?.nextid);
    return [...this.pass.map(floorOf), current, next, floorOf(next?.nextid)]
      .filter((floor) => floor !== undefined)
      .sort((one, other) => Number(other.id) - Number(one.id));
  }

  getThreePlayerData(floorId: Numeric): readonly RecordedClear[] | undefined {
    return this.pvo[Number(floorId)];
  }

  getMapByPoint(x: number, y: number): Channel | undefined {
    return this.map.map?.find((cell) => cell.x === x && cell.y === y)?.pair;
  }

  /** The degrees of a direction from 1 to 4. */
  getRotation(direction: number): number | undefined {
    return [0, 90, 180, 270][direction - 1];
  }

  /** Whether the list of floors scrolls to the current one, in whichever tower. */
  isSetScr(): boolean {
    return this.now > 1 && this.now <= TeavenlyTowerConfig.chapter.size - 2;
  }

  isTeavenly(type: number): boolean {
    return type === Tower.TDTower;
  }

  isTowerAll(type: number): boolean {
    return this.isTeavenly(type) ? this.isAll : this.getOtherIsAll(type);
  }

  /** The id of a tower's current floor, or only its number. */
  getTowerNow(type: number, floorOnly = false): number {
    const id = this.isTeavenly(type) ? this.now : this.getOtherNow(type);
    return floorOnly ? id % FLOORS_A_TOWER : id;
  }

  getOtherIsAll(type: number): boolean {
    return Boolean(this.apMap[type]);
  }

  getOtherNow(type: number): number {
    return this.nowMap[type] || FLOORS_A_TOWER * type + 1;
  }

  /** The number of the floor that was beaten last; 1 before any. */
  getFloorReached(type: number): number {
    const current = this.getTowerNow(type, true);
    return this.isTowerAll(type) || current <= 1 ? current : current - 1;
  }

  /** Only puzzles of the Heavenly Dao tower are played again. */
  isReplayable({ id, type }: TowerFloor): boolean {
    const isPassed = Number(id) < this.now || (Number(id) === this.now && this.isAll);
    return Number(type) === GameType.GAME && isPassed;
  }
}
