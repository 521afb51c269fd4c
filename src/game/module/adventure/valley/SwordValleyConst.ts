/** What a cell of the grid holds. */
export const CellKind = {
  pickup: 1,
  box: 2,
  key: 3,
  guess: 4,
  buff: 5,
  shop: 6,
  event: 7,
  casting: 8,
} as const;

/** A cell in any other state is not there yet. */
export const CellState = { available: 1, used: 2 } as const;

/** How an entry, a sweep or a cast is paid. */
export const Payment = { free: 0, item: 1 } as const;

/** The `setpoint` of the middle boss; the guards stand on those below it. */
export const MIDDLE_BOSS = 5;

/** What the screens hear the moment a body brings a weather. */
export const WEATHER_UPDATE = 'SwordValleyWeatherUpdate';
