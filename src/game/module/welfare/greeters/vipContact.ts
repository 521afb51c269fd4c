import type { Reward } from '@/framework/helpers/rewards';

/** What the server says of the contact for honoured players. */
export interface VipSettings {
  /** When the popup opens by itself. */
  pt?: number;
  /** The thresholds of both bars; 0 or less where there is no such bar. */
  rg1: number;
  rg2: number;
  /** The contact's id. */
  ct?: string;
  txt?: string;
  /** The title picture and that of the code to scan. */
  p?: string;
  co?: string;
  aw?: Reward;
}

/** `m` and `rg` are the player's values on the bars; `n` is 1 when the server asks for the popup. */
export type VipState = {
  sv: VipSettings;
  m: number;
  rg: number;
  n: number;
};

const PopWay = { atLogin: 2, whenAsked: 3, either: 4 } as const;

/** Whether the player has reached a threshold that counts. */
export function isQualified({ sv: { rg1, rg2 }, m, rg }: VipState): boolean {
  if (rg1 <= 0) return rg >= rg2;
  return m >= rg1 || (rg2 > 0 && rg >= rg2);
}

/** Whether a record opens the popup; `isFirstLogin` is for the list that the day's first login brings. */
export function popsUp(way: number | undefined, isFirstLogin: boolean, isAsked: boolean): boolean {
  if (way === PopWay.either) return isFirstLogin || isAsked;
  return (way === PopWay.atLogin && isFirstLogin) || (way === PopWay.whenAsked && isAsked);
}
