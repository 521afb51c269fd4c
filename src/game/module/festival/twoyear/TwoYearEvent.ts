import type { Numeric } from '@/framework/helpers/rewards';
import { type JubileeEvent, jubileeState } from '@/game/module/festival/shared/jubilee/jubilee';

export const twoYearState = {
  ...jubileeState,
  /** What was recharged and spent during it, and the tasks whose rewards are taken. */
  m: 0,
  co: 0,
  pids: [] as Numeric[],
  /** How often each pack of the draw was bought, by id. */
  lg: {} as Record<string, Numeric>,
  /** The cakes made, and the rows of them whose rewards are taken. */
  mak: 0,
  tks: [] as Numeric[],
};

export type TwoYearEvent = JubileeEvent<typeof twoYearState>;
