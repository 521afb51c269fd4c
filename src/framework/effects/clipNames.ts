/** The animations that a clip's data is made of: that of a figure, and that of anything else. */
export const McActionConst = { ANI: 'ani', ACTION: 'action' } as const;

/** What a figure does: the part of its clip that plays. */
export const Action = {
  Stand: 'stand',
  Stand2: 'stand2',
  Move: 'move',
  SWORDMOVE: 'swordmove',
  Jump: 'jump',
  Attack: 'attack',
  Attack1: 'attack1',
  Attack2: 'attack2',
  Attacked: 'attacked',
  Die: 'die',
  Show: 'show',
} as const;

/** The same for the sword under a figure's feet. */
export const SwordAction = { Stand: 'stand', Move: 'move' } as const;

/** What follows a skin's `picture` in the names of its clips. */
export const MovieName = {
  Stand: '_stand',
  Stand2: '_stand2',
  MOVE: '_move',
  MOVE2: '_move2',
  SWORDMOVE: '_swordmove',
  ATTACK: '_attack',
  Show: '_show',
  fight: '_fight',
} as const;
