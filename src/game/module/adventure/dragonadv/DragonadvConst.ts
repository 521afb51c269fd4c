import type { MapParam } from '@/common/map/Grid';
import { functionIds } from '@/framework/ids/functionIds';
import { MapConst } from '@/game/module/adventure/dragon/DragonConst';

export const DragonadvConst = functionIds([
  /** The screens are told so when a chapter opens, and when the time of absorbing is over. */
  'DADV_OPEN_NEW_CHAPTER',
  'DADV_ADD_FY_EFF',
]);

export const DragonadvEventType = { enter: 1, boss: 2, event: 3, fight: 4 } as const;

/** Whether the boss of a run stands, or has given way to the exit. */
export const DragonadvState = { boss: 1, exit: 2 } as const;

export const DragonStoreTab = { GEM: 1, ISTONE: 2 } as const;

/** The stars of one building. */
export const MAX_STAR = 3;

/** The background reaches below the menu of a tall phone from the lowest cells. */
export const DaDMapConst = {
  unitPix: 72,
  colMax: MapConst.colMax,
  rowMax: 13,
  bgWidth: 1520,
  bgHeight: 2340,
  bgIsFixBgGrp: true,
} as const satisfies MapParam;
