import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';

/** What the server says of the turntable. */
export const wheelState = {
  /** The draws that the player has, and how far the next one has come. */
  ts: 0,
  tr: 0,
  /** Whether each prize of the pool is drawn, by its id, and the id of the last one drawn. */
  pm: {} as Record<string, boolean>,
  did: 0,
};

export type NydEvent = HolidayEvent<typeof wheelState>;

/** The ids of the pool by their slots: eight on the ring, then the centre once it is chosen. */
export function poolOf({ pm }: Pick<typeof wheelState, 'pm'>): number[] {
  return Object.keys(pm)
    .map(Number)
    .sort((one, other) => one - other);
}
