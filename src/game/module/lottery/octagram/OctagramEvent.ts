import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, pair, pairs, rows, text } from '@/common/activity/readers';
import { hasTierToClaim, tierRows } from '@/common/activity/tiers';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import type { ReplyBody } from '@/framework/module/rows';

export const flopState = {
  /** Anything but 0 once the daily gift is taken. */
  t: 0,
  /** The round, from 1. */
  r: 1,
  /** The type of the card at each position, and the reward keys of those that are turned. */
  c: [] as number[],
  o: {} as Record<string, Numeric>,
  /** The numbers of rounds whose rewards are taken. */
  g: [] as number[],
};

export const flopTexts = {
  cost: fields({ unused: text, itemCost: pair, goldCost: pair }, ';'),
  /** What the cards of each round hold, and what clearing it brings. */
  reward: list(rows({ key: text, item: pair }, ';'), '|'),
  more: list(pairs, '|'),
  rank: tierRows,
};

export type OctagramEvent = ActivityBaseModel<typeof flopState, typeof flopTexts>;

export type Board = Pick<typeof flopState, 'r' | 'c' | 'o'>;

/** What the reply to a turned card brings. */
export interface FlopBody extends ReplyBody {
  /** The reward keys of the turned cards by their positions, at the end of a round those of the old board. */
  o?: Board['o'];
}

/** The card that is being turned, and the reward key that the server has given it. */
export interface Flop {
  position: number;
  key: Numeric | undefined;
}

export interface Card {
  type: number;
  reward: ItemPair | undefined;
  isTurned: boolean;
  /** Its pair has left the board. */
  isHidden: boolean;
  /** It is the card of the flop, or the turned partner of that. */
  animates: boolean;
  isMatched: boolean;
}

/** The table of a round; after the last one they begin again. */
export function tableOf<Table>(tables: readonly Table[], round: number): Table | undefined {
  return tables.at((round % tables.length) - 1);
}

/** The cards of a board, as they lie or as a flop finds them. */
export function cardsOf({ r, c, o }: Board, tables: OctagramEvent['texts']['reward'], flop?: Flop): Card[] {
  const isTurned = (position: number) => o[position] !== undefined;
  const flopped = flop && c[flop.position];
  const first = c.findIndex((type) => type === flopped);
  const partner = first === flop?.position ? c.findLastIndex((type) => type === flopped) : first;
  const isPair = isTurned(partner);
  return c.map((type, position) => ({
    type,
    reward: tableOf(tables, r)?.find(({ key }) => key === String(o[position] ?? flop?.key))?.item,
    isTurned: isTurned(position),
    isHidden: c.filter((other, at) => other === type && isTurned(at)).length > 1,
    animates: position === flop?.position || (position === partner && isPair),
    isMatched: isPair && type === flopped,
  }));
}

export function getTotalRed({ state, texts }: OctagramEvent): boolean {
  return hasTierToClaim(texts.rank, state.r - 1, state.g);
}
