/** The jobs in a guild; the lower the number, the higher the job. */
export const LegionJob = { Leader: 1, SecLeader: 2, Elder: 3, Elite: 4, Normal: 5 } as const;

/** The jobs between leader and ordinary members, of which a guild has only so many. */
export const LIMITED_JOBS: readonly number[] = [LegionJob.SecLeader, LegionJob.Elder, LegionJob.Elite];

/** What a job may do: the columns of `legion_power`. */
export const LegionPower = {
  recruit: 'recruit',
  auditing: 'auditing',
  setJoin: 'setJoin',
  changename: 'changename',
  changeflag: 'changeflag',
  changenotice: 'changenotice',
  upgradelv: 'upgradelv',
  kickout: 'kickout',
  appoint: 'appoint',
  legwarsign: 'legwarsign',
} as const;

/** A mission is offered, runs, waits with its reward, is done with. */
export const LegMissionState = { none: 0, run: 1, get: 2, got: 3 } as const;

/** Where the demon raid or the group cultivation stands. */
export const GatheringState = { closed: 0, running: 1, over: 2 } as const;

/** The answers to a question of the server: admit an applicant, ask for approval. */
export const LegionAnswer = { yes: 1, no: 2 } as const;
