import type { Numeric } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import type { LineUp } from '../lineUp';

/** A beast of another player. */
export interface ShownBeast {
  tid: number;
  lv?: number;
  /** Its position, and in the exploration the share of its blood. */
  p?: number;
  hp?: number;
}

/** Somebody whom the player may challenge, with his points and his line-up. */
export interface Opponent {
  aid: number;
  n: string;
  jdjf?: number;
  us: readonly ShownBeast[];
}

/** The player's duel. */
export class DuelDataVo {
  sm: LineUp = {};
  /** The fights left, and the time until the server gives more. */
  rn = 0;
  rcd = new Countdown(0, 'ms');
  /** His points. */
  jdjf = 0;
  oas: readonly Opponent[] = [];
  /** How often each row of the shop was had. */
  ex: Readonly<Record<Numeric, number>> = {};

  getExNum(index: Numeric): number {
    return this.ex[index] ?? 0;
  }
}
