import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, number, once, pair, rows, text } from '@/common/activity/readers';
import type { ItemPair, Reward } from '@/framework/helpers/rewards';
import type { FunctionId } from '@/framework/module/functionTypes';
import type { Answer, ReplyBody } from '@/framework/module/rows';
import type { Dial } from '@/game/module/lottery/shared/Dial';
import type { WinRecord } from '@/game/module/lottery/shared/prizes';

const NOTHING: ItemPair = { k: 0, v: 0 };

export const wheelState = {
  /** The prizes of the ten cells; `ex` has a tag. */
  ls: [] as { rw: ItemPair; ex?: boolean }[],
  /** The rewards by lucky value, and by range of ranks. */
  lgs: {} as Record<number, ItemPair>,
  rgs: {} as Record<string, string>,
  /** The price of a draw, the gift that comes with each, and the end of the lucky bar. */
  gvo: { dc: NOTHING, dg: NOTHING, lm: 0 },
  /** Free draws left. */
  lt: 0,
  /** The lucky value, and the values whose rewards are claimed. */
  l: 0,
  lrIds: [] as number[],
  /** The player's score in the ranking. */
  sc: 0,
  /** The cells that the last draw has won, from 1. */
  rids: [] as number[],
  rds: [] as WinRecord[],
};

/** The fire wheel has its tables in its template; the others get theirs with their state. */
export const wheelTexts = {
  reward: once(list(rows({ i: number, rw: pair }, ';'), '|')),
  cost: once(rows({ value: number, reward: pair })),
  rank: once(rows({ ranks: text, reward: text })),
  param: once(fields({ dc: pair, dg: pair, unused: text, lm: number })),
};

export interface WheelLook {
  /** The pictures of the title and the background. */
  titleStr: string;
  bgStr: string;
  /** The texts of the lucky value, of the line below the wheel, and of a record. */
  luckyText: number;
  tipText: number;
  recordText: number;
  /** The player's option that skips the turning of the wheel. */
  skipId: string;
  rankId: number;
  /** The draw (true for ten), the claim of a lucky reward, and the event's push. */
  drawId: FunctionId<(isTen: boolean) => Promise<Answer<WheelBody>>>;
  claimId: FunctionId<(value: number) => Promise<Answer<ReplyBody>>>;
  pushId: number;
  Dial: new () => Dial;
}

export type WheelEvent = ActivityBaseModel<typeof wheelState, typeof wheelTexts, WheelLook>;

/** The tables of a wheel as its template has them. The first group of prizes has the tag. */
export function templateTables({
  reward,
  cost,
  rank,
  param,
}: WheelEvent['texts']): Partial<typeof wheelState> {
  return {
    ls: reward.flatMap((group, place) => group.map(({ rw }) => ({ rw, ex: place === 0 }))),
    lgs: Object.fromEntries(cost.map((tier) => [tier.value, tier.reward])),
    rgs: Object.fromEntries(rank.map((row) => [row.ranks, row.reward])),
    gvo: param,
  };
}

/** Whether a free draw or a lucky reward waits. */
export function getRedEffect({ state }: WheelEvent): boolean {
  const { lt, l, lgs, lrIds } = state;
  return lt > 0 || Object.keys(lgs).some((value) => Number(value) <= l && !lrIds.includes(Number(value)));
}

/** What the reply to a draw brings. */
export interface WheelBody extends ReplyBody {
  /** The prizes that are won. */
  rws?: Reward;
}
