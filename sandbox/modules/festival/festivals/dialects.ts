import type { Body } from '@sandbox/module';
import type { ActivityTemplate } from '@/common/activity/ActivityVo';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { type DrawCount, type FestivalTables, write } from './festivalTables';

/** How the server of a festival differs from that of the dragon boat. */
export interface Dialect {
  /** The tables that it has in place of the usual ones, and the texts that it writes otherwise. */
  tables?(usual: FestivalTables): Partial<FestivalTables>;
  template?(tables: FestivalTables): ActivityTemplate;
  /** What it counts the draws for, where there is no cap. */
  draws?: DrawCount;
  /** The order in which it names the tabs: draw 0, tasks 1, packs 2, shop 3. */
  tabs?: readonly number[];
  /** A record or a reply under its own keys. */
  body?(body: Body, tables: FestivalTables): Body;
}

const LOTTERY_KEYS: Readonly<Record<string, string>> = {
  total: 'alt',
  recharge: 'ars',
  consume: 'acs',
  targets: 'altGot',
  rechargeTake: 'arsGot',
  consumeTake: 'acsGot',
  shops: 'ae',
  gifts: 'allBuy',
  dm: 'miss',
  um: 'mdys',
};

/** The divine pet and Qingming name their packs before their tasks. */
export const LOTTERY_TABS = [0, 2, 1, 3];

/** A body as the servers of the divine pet and of Qingming word it. */
export function lotteryBody({ times: _times, ...body }: Body): Body {
  return Object.fromEntries(Object.entries(body).map(([key, value]) => [LOTTERY_KEYS[key] ?? key, value]));
}

/** At the golden autumn and the summer fair. */
export const FAIR_DRAWS = { certainIn: 50 };

/** The tiers of the golden autumn and the summer fair: those of recharging name their jump. */
export function fairTiers({ recharge, consume }: FestivalTables): string {
  const tiers = (rewards: object, jump: number) =>
    write(Object.entries(rewards).map((tier) => [...tier, jump]));
  return `${tiers(recharge, ViewMapingIndex.Recharge)}#${tiers(consume, 0)}`;
}
