import type { Countdown } from './Countdown';

/** These fields of a record as the server sends them, all or some: for a `Countdown` comes the time that is left. */
export type Sent<Held, Key extends keyof Held> = {
  [Name in Key]?: Held[Name] extends Countdown ? number : Held[Name];
};
