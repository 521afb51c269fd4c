import type { MapParam } from '@/common/map/Grid';
import { functionIds } from '@/framework/ids/functionIds';

/** What the model tells its screens, besides the ids of messages. */
export const XianmoConst = functionIds(['HIDE_ATK_PANEL', 'GAME_OVER', 'ADD_INTEGRAL', 'TAB_BACKGAME']);

export const XianmoMapConst: MapParam = {
  unitPix: 72,
  colMax: 40,
  rowMax: 34,
  bgWidth: 2880,
  bgHeight: 2448,
};

export const XianmoCamp = { immortal: 1, demon: 2 } as const;

export const XianmoPhase = { closed: 0, preparing: 1, fighting: 2 } as const;

/** Against whom a fight was. */
export const XianmoFightKind = { player: 1, boss: 2 } as const;

/** The ids of the strongholds, which are also the values of their cells. */
export const STRONGHOLDS: readonly number[] = [5, 6, 7, 8];

export const RoleState = {
  standing: 0,
  walking: 1,
  pursuing: 2,
  attackingRole: 3,
  startingToGather: 4,
  gathering: 5,
  dead: 6,
  resting: 7,
  attackingBoss: 8,
} as const;

export type RoleState = (typeof RoleState)[keyof typeof RoleState];
