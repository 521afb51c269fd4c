/** The modes that can be swept from the list of events, by the keys of `helper_base`. */
export const SweepId = { trial: 1, exorcism: 2, hardExorcism: 3, valley: 4 } as const;
