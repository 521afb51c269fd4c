import { functionIds } from '@/framework/ids/functionIds';

/** The jobs in a sect; the smaller is the higher. Below the last lies the job that one enters with. */
export const SectJobType = { LEADER: 1, PROTECT: 2, CONSECRATE: 3, PUPIL1: 4, PUPIL2: 5, PUPIL3: 6 } as const;

/** The places of NPCs that code knows. */
export const SectNpcType = { leader: SectJobType.LEADER } as const;

/** What the button of an NPC can do. */
export const SectNpcFunc = {
  talk: 1,
  fight: 2,
  hello: 3,
  learn: 4,
  change: 5,
  job: 6,
  gift: 7,
  takeLover: 8,
  train: 9,
  task: 10,
  salary: 11,
  challenge: 12,
  betray: 13,
} as const;

export const SectExchangeTab = { dan: 1, machine: 2, medicine: 3 } as const;

export const SectTrainType = { normal: 1, leader: 2 } as const;

/** `OPEN_SECT` leads to the player's sect or to the choice of one, `OPEN_TEACHER` to who teaches its skills. */
export const SectConst = functionIds(['OPEN_SALARY_VIEW', 'OPEN_SECT', 'OPEN_TEACHER']);
