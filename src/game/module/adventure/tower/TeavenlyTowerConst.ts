import { functionIds } from '@/framework/ids/functionIds';

/** The Heavenly Dao tower, and the four further ones that open on set days. */
export const Tower = { TDTower: 1, DZTower: 2, SLTower: 3, XLTower: 4, YHTower: 5 } as const;

/** A floor is a fight or a puzzle. */
export const GameType = { FIGHT: 1, GAME: 2 } as const;

/** The channels of a puzzle: straight, and round a corner. */
export const MapType = { map1: 1, map2: 2 } as const;

/** The floors of a further tower count from its type times this. */
export const FLOORS_A_TOWER = 1000;

/** `TOWER_CLOUD_EFF` is only heard: the clouds part over the floor that has been reached. */
export const TeavenlyTowerConst = functionIds(['TOWER_CLOUD_EFF']);
