import { functionIds } from '@/framework/ids/functionIds';

/** What the screens ask for besides the server's messages. */
export const BattlefieldConst = functionIds(['WAN_XIAN_CLEAR_RANK']);

/** No period is planned, it is about to open, it is open, it is over. */
export const BattlefieldStateType = { not: 0, ready: 1, open: 2, shut: 3 } as const;

/** What lies or stands on the map. */
export const BattlefieldItemType = { equip: 1, skill: 2, prop: 3, trap: 4, npc: 5 } as const;

/** The kinds of consumables, and of the buffs that they give. */
export const BattlefieldPorpType = {
  hide: 1,
  speed: 2,
  look: 3,
  shield: 4,
  defense: 5,
  attack: 6,
  invincible: 7,
  trap: 8,
  go: 9,
  reborn: 10,
} as const;

/** The line of each buff that the player has, which takes the seconds left. */
export const BattlefieldPorpText: Readonly<Record<number, number>> = {
  [BattlefieldPorpType.hide]: 14166,
  [BattlefieldPorpType.speed]: 14167,
  [BattlefieldPorpType.look]: 14168,
  [BattlefieldPorpType.shield]: 14169,
  [BattlefieldPorpType.defense]: 14171,
  [BattlefieldPorpType.attack]: 14172,
  [BattlefieldPorpType.invincible]: 14173,
};

/** The name of each of the nine zones. */
export const BattlefieldFieldText: Readonly<Record<number, number>> = Object.fromEntries(
  Array.from({ length: 9 }, (_, index) => [index + 1, 14124 + index]),
);

/** Role ids up to this one are robots. */
export const BattlefieldMaxAid = 1000;

/** The edge of a cell in points. */
export const CELL_SIZE = 80;

/** Stands in a request for "no slot" and for "no robot". */
export const NONE = -1;
