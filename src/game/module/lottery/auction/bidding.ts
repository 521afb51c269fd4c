import type { ServerBody } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import type { AuctionEvent, Phase, Sale } from './AuctionEvent';

const NOT_BEGUN = 12870;
const ROUND_OVER = 12869;

/** The phase after a body. A round that is named without any time left is over. */
export function nextPhase(held: Phase, { c, n }: ServerBody, hasTime: boolean): Phase {
  if (n) return hasTime ? { n: String(n) } : { c: String(n) };
  return c ? { c: String(c) } : held;
}

/** What a bid costs: one step above the highest bid or the starting price, less what the player has put in. */
export function bidAmount(start: number, step: number, highest = 0, own = 0): number {
  const price = highest > 0 ? highest : start;
  return Math.max(1, Math.floor((price * (100 + step)) / 100 - own));
}

/** The sales of the round that runs or comes. A round that the schedule lacks shows the last one. */
export function salesOf({ own, texts }: AuctionEvent): Sale[] {
  const shown = own.phase.c ?? own.phase.n;
  if (!shown) return [];
  const [day, round] = shown.split(':').map(Number);
  const found = texts.cost.find(({ head }) => head.d === day && head.r === round);
  return (found ?? texts.cost.at(-1))?.sales ?? [];
}

/** Whether a round runs; a toast says why not. */
export function mayBid({ own, state }: AuctionEvent): boolean {
  if (!own.phase.c) toast(NOT_BEGUN);
  else if (!state.cd.left()) toast(ROUND_OVER);
  else return true;
  return false;
}
