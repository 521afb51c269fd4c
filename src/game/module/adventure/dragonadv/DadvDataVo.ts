import type { GridPos } from '@/common/map/GridPos';
import { DragonadvState, MAX_STAR } from './DragonadvConst';

/** The stars of a building: those of this run, and the best so far. */
export interface EventStars {
  eid: number;
  s: number;
  sh: number;
}

/** The run through a chapter of the map adventure. */
export class DadvDataVo {
  id = 0;
  /** One of `DragonadvState`. */
  st: number = DragonadvState.boss;
  p: GridPos = { x: 1, y: 1 };
  devos: readonly EventStars[] | Readonly<Record<number, EventStars>> = [];

  getEventVo(eventId: number): EventStars | undefined {
    return Object.values(this.devos).find(({ eid }) => Number(eid) === eventId);
  }

  getStar(eventId: number): number {
    return this.getEventVo(eventId)?.s ?? 0;
  }

  getEventIsPass(eventId: number): boolean {
    return this.getStar(eventId) >= MAX_STAR;
  }

  getStarAll(): number {
    return Object.values(this.devos).reduce((sum, { s = 0 }) => sum + s, 0);
  }

  getHistoryStar(): number {
    return Object.values(this.devos).reduce((sum, { sh = 0 }) => sum + sh, 0);
  }
}
