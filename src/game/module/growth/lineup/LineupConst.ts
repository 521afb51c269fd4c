/** The systems of a battle array, by the numbers of the column `option` and of the server. */
export const LineupType = {
  vanish: 0,
  secret: 1,
  treasure: 2,
  fire: 3,
  pet: 4,
  boy: 5,
  sword: 6,
  circle: 7,
  god: 8,
} as const;

/** What a request leaves as it is, before the changed systems are taken out. */
export const LineupUnChangeList: readonly number[] = Object.values(LineupType);

/** A line-up by its id, or by its team and its id. */
export type LineupReference = number | readonly [team: number, id: number];

/** The line-ups that other modules name. */
export const LineupSkipId = { ruins: 4 } as const satisfies Record<string, LineupReference>;
