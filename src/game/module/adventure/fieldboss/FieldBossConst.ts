import { functionIds } from '@/framework/ids/functionIds';

/** What the model tells besides the messages. */
export const FieldBossConst = functionIds(['BOSS_OCCUPY_BY_OTHER', 'BOSS_KILL_OVER_BY_ME']);

/** A boss in any other state stands. */
export const FieldBossSt = { escape: 1, die: 2 } as const;

/** What the server is told of the list of bosses. */
export const FieldBossWindow = { opened: 1, closed: 2 } as const;

export const FIELD_BOSS_HELP = 1711;
