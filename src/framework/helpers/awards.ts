import { type ItemPair, type ItemVo, strArraytoItemVo, toPairList } from './rewards';
import { splitMuilt } from './splitMuilt';

/** What the places from `rank1` to `rank2` get. */
export interface RankAward {
  readonly rank1: number;
  readonly rank2: number;
  readonly items: ItemPair[];
}

/** What reaching a value gives. */
export interface GoalAward {
  readonly value: number;
  readonly items: ItemVo[];
}

/** An exchange: what is received, what is paid and how many times. */
interface ExchangeAward {
  readonly exchangeItem: ItemVo[];
  readonly needItem: ItemVo[];
  readonly value: number;
}

/** Reads "1-1,1001:10|2-5,1001:5;1002:1"; a field between the places and the reward is ignored. */
export function initAwards(text: string | undefined): RankAward[] {
  return splitMuilt(text, '|', ',').map((fields) => {
    const [rank1 = 0, rank2 = rank1] = splitMuilt(fields[0], '-').map(Number);
    return { rank1, rank2, items: toPairList(rewardOf(fields)) };
  });
}

/** Reads "100,1001:10|500,1001:50;1002:1". */
export function initAwards2(text: string | undefined): GoalAward[] {
  return splitMuilt(text, '|', ',').map((fields) => ({
    value: Number(fields[0]),
    items: strArraytoItemVo(rewardOf(fields)),
  }));
}

/** Reads "1001:1,1002:50,3": goods, price, how many times. */
export function initAwards3(text: string | undefined): ExchangeAward[] {
  return splitMuilt(text, '|', ',').map(([goods, price, value]) => ({
    exchangeItem: strArraytoItemVo(goods),
    needItem: strArraytoItemVo(price),
    value: Number(value),
  }));
}

function rewardOf(fields: readonly string[]): string | undefined {
  return fields.length > 1 ? fields.at(-1) : undefined;
}
