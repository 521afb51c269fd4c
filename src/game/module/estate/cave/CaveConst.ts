import { ItemIds } from '@/common/config/ItemIds';
import type { Rich } from '@/engine/text/Rich';

/** The four houses in which workers produce. */
export const HouseVoIds = { stone: 1, food: 2, wood: 3, iron: 4 } as const;

/** The houses in the order in which the depot lists them. */
export const DepotSortIds: readonly number[] = [
  HouseVoIds.food,
  HouseVoIds.wood,
  HouseVoIds.iron,
  HouseVoIds.stone,
];

/** The resources in the order of the depot's float. */
export const DepotResSortIds: readonly number[] = [ItemIds.food, ItemIds.wood, ItemIds.iron, ItemIds.stone];

/** What is done with a worker of a house. */
export const WorkerOpt = { ADD: 1, REMOVE: 2 } as const;

/** What the tip of a building that isn't built yet shows, and what its button does. */
export interface BuildTipRecord {
  /** The building's name. */
  btnStr: string;
  content: Rich;
  lvUnlock: Rich;
  cost: Rich;
  costData: readonly { icon: string; text: Rich }[];
  handler?(): void;
}
