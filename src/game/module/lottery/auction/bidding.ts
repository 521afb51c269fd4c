import { AvatarUtil } from '@/common/AvatarUtil';
import type { ServerBody } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import type { AuctionEvent, Phase, Sale } from './AuctionEvent';

const NOT_BEGUN = 12870;
const ROUND_OVER = 12869;
const LEADS_ALREADY = 12866;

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

export function isLeading({ state }: AuctionEvent, saleId: number): boolean {
  return AvatarUtil.isMe(state.a[saleId]?.fVO?.aid);
}

/** Whether a round runs and somebody else leads the sale; a toast says why not. */
export function mayBid(event: AuctionEvent, saleId: number): boolean {
  if (!event.own.phase.c) toast(NOT_BEGUN);
  else if (!event.state.cd.left()) toast(ROUND_OVER);
  else if (isLeading(event, saleId)) toast(LEADS_ALREADY);
  else return true;
  return false;
}
