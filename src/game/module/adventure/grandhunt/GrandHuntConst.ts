import { functionIds } from '@/framework/ids/functionIds';

/** What the module does and tells besides its messages. */
export const GrandHuntConst = functionIds([
  /** Asks for the player's own place in the ranking. */
  'ASK_OWN_PLACE',
  /** Forgets the ranking, so that the next page is the first. */
  'DUNGEON_CLEAR_RANK',
  /** The hunt is over for the player. */
  'END_HUNT',
  /** The model tells the map to end auto mode, or to stop the own figure. */
  'STOP_AUTO',
  'STOP_MOVE',
]);

export const GrandHuntStateType = { shut: 0, ready: 1, open: 2 } as const;

/** The kinds of figure on the map. */
export const GrandHuntPanelType = { boss: 'boss', box: 'box', player: 'player' } as const;
export type GrandHuntPanelType = keyof typeof GrandHuntPanelType;

export const GrandHuntRewardType = { rank: 0, kill: 1, box: 2 } as const;

export const GrandHuntMonsterType = { lesser: 1, boss: 2 } as const;

/** The edge of the square map, in points. */
export const MAP_SIZE = 1600;
