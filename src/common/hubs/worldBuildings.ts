import type { Answer } from '@/framework/module/rows';
import type { Entrance } from './Entrance';

/** The buildings of the mortal world that lead to one mode each, and those of heaven. */
export const EARTH_BUILDINGS = ['dragonBuild', 'fishBtn', 'fuStarBtn', 'citywarBuild', 'treeBtn'] as const;
export const HEAVEN_BUILDINGS = [
  'immortalBuild',
  'dragonadvBuild',
  'fourBuild',
  'shenmoBuild',
  'miracleBuild',
  'mulongBuild',
] as const;

export type BuildingName = (typeof EARTH_BUILDINGS)[number] | (typeof HEAVEN_BUILDINGS)[number];

/**
 * The buildings of both worlds; each mode files its own.
 * @filledBy Dragon, Fishing, YinLing, NewCityWar, WorldTree, Immortal, Dragonadv, Four, Shenmo, Miracle, MuLong
 */
export const worldBuildings = new Map<BuildingName, Entrance>();

/** Something that drifts over the worlds until the player taps it or its time is up. */
export interface WorldEvent {
  /** The clip that it is. */
  effect: string;
  secondsLeft: number;
  /** Asks the server what it brings: `ob`, unless `bom` says why not. */
  meet(): Promise<Answer> | null;
}

/**
 * The event that waits first, by the `ControllerConst` of the module that has such events.
 * @filledBy YinLing
 */
export const worldEvents = new Map<number, () => WorldEvent | undefined>();
