import type { MapParam } from '@/common/map/Grid';

/** What the player spends in the war. Keys pay for fights. */
export const CitywarType = { food: 1, battle: 2, troops: 3 } as const;
export type CitywarType = (typeof CitywarType)[keyof typeof CitywarType];

/** The revive point, where players start and return; all other kinds are alike. */
export const CitywarBuildType = { fuhuo: 1 } as const;

/** The bars of food and keys, of the player's troops, and of an occupant's. */
export const CitywarHPType = { green1: 1, green2: 2, green3: 3 } as const;

/** The war, its final phase, and the time of its results. */
export const CitywarTime = { start: 1, jz: 2, end: 3 } as const;

export const CitywarOtherType = { killRank: 0, produceRank: 1, occupy: 2 } as const;

/** The fights just made, or all of the player's. */
export const CitywarRecordType = { result: 1, history: 2 } as const;

export const CitywarMapConst: MapParam = {
  unitPix: 100,
  colMax: 14,
  rowMax: 14,
  bgWidth: 1500,
  bgHeight: 1500,
};
