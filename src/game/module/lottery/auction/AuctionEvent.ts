import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, number, pair, parts, rows } from '@/common/activity/readers';
import type { Numeric } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';

const sales = rows({ id: number, auction: pair, cost: pair });
const round = parts({ head: fields({ d: number, r: number }), sales });

export type Sale = ReturnType<typeof sales>[number];

/** The role that leads a sale, as rankings tell of it. */
export interface Bidder {
  aid: Numeric;
  n: string;
  sc?: number;
}

export const auctionState = {
  /** The player's own bids, and the highest ones, by sale. */
  p: {} as Record<string, number>,
  a: {} as Record<string, { id: number; p?: number; fVO?: Bidder } | undefined>,
  /** What is left of the round, or of the wait for the next. */
  cd: new Countdown(),
};

export const auctionTexts = {
  /** The rounds. Only ";" parts them, so a sale is one item for one currency. */
  cost: list(round),
  /** By how many percent each bid raises. */
  param: fields({ step: number }),
};

/** The round that runs, or else the one that comes, as "day:round". */
export interface Phase {
  c?: string;
  n?: string;
}

export interface AuctionOwn {
  phase: Phase;
  /** The player hasn't looked in since the login. */
  openRed: boolean;
}

export type AuctionEvent = ActivityBaseModel<typeof auctionState, typeof auctionTexts, undefined, AuctionOwn>;
