import { functionIds } from '@/framework/ids/functionIds';

/** The four talent kinds: earth, water, fire and wind. The trial's bosses have the same numbers. */
export const BeastTF = { D: 1, S: 2, H: 3, F: 4 } as const;

export const TALENT_KINDS: readonly number[] = Object.values(BeastTF);

/** So many steps lead from one talent level to the next. */
export const TALENT_STEPS = 5;

/** `beastTGFSel` tells of a choice in the workshop: a beast, or the id of a making item. */
export const BeastConst = functionIds(['beastTGFSel']);

/** `FightOver` tells that a replay has ended. */
export const BeastActConst = functionIds(['FightOver']);

/** What the line-up screen edits. */
export const EmbattleMode = { trial: 1, duel: 2, explore: 3, repair: 4 } as const;

/** What the exploration shows: all areas, or the points of one. */
export const ExploreFace = { areas: 1, points: 2 } as const;
