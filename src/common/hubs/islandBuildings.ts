import type { Entrance } from './Entrance';

/**
 * The five buildings on the island of the immortals; each module files its own.
 * @filledBy Achievement, Lbstore, GiftBag, SmeltTreasure, PetStore
 */
export const islandBuildings = new Map<`flyBuild${1 | 2 | 3 | 4 | 5}`, Entrance>();
