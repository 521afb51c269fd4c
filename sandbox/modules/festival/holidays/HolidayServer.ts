import { bagOf } from '@sandbox/Bag';
import { eventState, secondsFor } from '@sandbox/events';
import { changed, REFUSED, SHORT } from '@sandbox/growth';
import type { Body, Player, Reply } from '@sandbox/module';
import { CollectType } from '@/framework/helpers/CollectType';
import { getXPairs, type ItemPair, toPair, toPairList } from '@/framework/helpers/rewards';
import type { HolidayTables } from './holidayTables';

/** What a player begins with: the third day, one of them missed, and something to claim everywhere. */
export const firstProgress = {
  ad: 3,
  logins: [1, 3],
  loginTake: [1],
  recharge: 60,
  consume: 200,
  takes: [] as number[],
  gifts: {} as Record<number, number>,
  stores: {} as Record<number, number>,
  times: 12,
  total: 12,
  gets: [] as number[],
  gameTimes: 0,
};

export type Progress = typeof firstProgress;

type Limited = readonly { limittype: number }[];

/** What is sold, where it isn't sold as the usual tables say. */
export type DailyLimits = { readonly [Key in 'gifts' | 'stores']?: Limited };

/** Those who have started a game that is not settled. */
const playing = new WeakSet<Progress>();

/** What the game server does for one player in a holiday. Its replies use the client's names for the state. */
export class HolidayServer {
  readonly progress: Progress;

  constructor(
    private readonly id: number,
    readonly tables: HolidayTables,
    readonly player: Player,
    private readonly mostDraws = Number.POSITIVE_INFINITY,
  ) {
    this.progress = eventState<Progress>(player, id);
  }

  /** Then there are no more draws and games; what was earned can still be claimed, and the shop sells. */
  get isOver(): boolean {
    return !secondsFor(this.player, this.id);
  }

  /** With the day itself in `news` when it was made up for. */
  signIn(day: number, news: Body = {}): Reply {
    const { logins, loginTake } = this.progress;
    const row = this.tables.signIn[day - 1];
    if (!row || !logins.includes(day) || loginTake.includes(day)) return REFUSED;
    loginTake.push(day);
    return this.give(toPairList(row.reward), { ...news, loginTake });
  }

  catchUp(day: number): Reply {
    const { ad, logins } = this.progress;
    const row = this.tables.signIn[day - 1];
    if (!row || day > ad || logins.includes(day) || !this.pay(row.supplement)) return REFUSED;
    logins.push(day);
    return this.signIn(day, { logins });
  }

  task(id: number): Reply {
    const { takes, recharge, consume } = this.progress;
    const task = this.tables.tasks[id - 1];
    if (!task || takes.includes(id) || (task.type === 1 ? recharge : consume) < task.count) return REFUSED;
    takes.push(id);
    return this.give(toPairList(task.reward), { takes });
  }

  /** A pack for items, or one whose money has come. */
  pack(id: number, isPaid = false): Reply {
    const { gifts } = this.progress;
    const pack = this.tables.packs[id - 1];
    if (!pack || !isLeft(pack, gifts[id], 1) || (!isPaid && pack.type !== 1)) return REFUSED;
    if (!isPaid && !this.pay(pack.price)) return SHORT;
    gifts[id] = (gifts[id] ?? 0) + 1;
    return this.give(toPairList(pack.item), { gifts });
  }

  shop(id: number, count: number): Reply {
    const { stores } = this.progress;
    const goods = this.tables.shop[id - 1];
    if (!goods || !isLeft(goods, stores[id], count)) return REFUSED;
    if (!this.pay(goods.price, count)) return SHORT;
    stores[id] = (stores[id] ?? 0) + count;
    return this.give(getXPairs(toPairList(goods.item), count), { stores });
  }

  /** The reply names the prizes also by their rows, as `dids`. With `certainIn` a best one starts the count anew. */
  draw(count: number, price: string, certainIn?: number): Reply {
    const { progress } = this;
    if (this.isOver || !(count > 0) || progress.times + count > this.mostDraws) return REFUSED;
    if (!this.pay(price, count)) return SHORT;
    const won = Array.from({ length: count }, () => {
      progress.times += 1;
      const prize = this.#prize(certainIn !== undefined && progress.times >= certainIn);
      if (certainIn && prize.type === 1) progress.times = 0;
      return prize;
    });
    progress.total += count;
    const dids = won.map((prize) => this.tables.prizes.indexOf(prize) + 1);
    return this.give(
      won.map(({ reward }) => toPair(reward)),
      { times: progress.times, total: progress.total, dids },
    );
  }

  total(id: number): Reply {
    const { gets, total } = this.progress;
    const tier = this.tables.totals[id - 1];
    if (!tier || gets.includes(id) || total < tier.times) return REFUSED;
    gets.push(id);
    return this.give(toPairList(tier.reward), { gets });
  }

  start(plays: number): Reply {
    if (this.isOver || this.progress.gameTimes >= plays) return REFUSED;
    this.progress.gameTimes += 1;
    playing.add(this.progress);
    return { body: { gameTimes: this.progress.gameTimes } };
  }

  save(): Reply {
    return playing.has(this.progress) ? { body: {} } : REFUSED;
  }

  settle(reward: string): Reply {
    if (!playing.delete(this.progress)) return REFUSED;
    return this.give(toPairList(reward).filter(({ v }) => v > 0));
  }

  /** Begins the next day; `limits` holds the rows of what `gifts` and `stores` count. Returns what is new. */
  nextDay(limits: DailyLimits): Body {
    const { ad, logins, gifts, stores } = this.progress;
    return changed(this.progress, {
      ad: ad + 1,
      logins: [...logins, ad + 1],
      gameTimes: 0,
      gifts: lasting(gifts, dailyOf(limits.gifts ?? this.tables.packs)),
      stores: lasting(stores, dailyOf(limits.stores ?? this.tables.shop)),
    });
  }

  /** Takes a price so many times, if the player has it. */
  pay(price: string, count = 1): boolean {
    return bagOf(this.player).pay(getXPairs(toPairList(price), count));
  }

  give(ob: ItemPair[], news: Body = {}): Reply {
    return { body: { ...news, ob }, pushes: bagOf(this.player).give(ob).news() };
  }

  #prize(isBest: boolean) {
    const prizes = this.tables.prizes.filter(({ type }) => !isBest || type === 1);
    let lot = Math.random() * prizes.reduce((sum, { weight }) => sum + weight, 0);
    const won = prizes.find(({ weight }) => {
      lot -= weight;
      return lot < 0;
    });
    return won ?? prizes[0]!;
  }
}

/** The counts of what can't be had anew each day. */
export function lasting(counts: Record<number, number>, isDaily: (id: number) => boolean) {
  return Object.fromEntries(Object.entries(counts).filter(([id]) => !isDaily(Number(id))));
}

/** Whether a row can be had so often each day; the places of the rows are their ids, from 1. */
export function dailyOf(rows: Limited) {
  return (id: number) => rows[id - 1]?.limittype === CollectType.Day;
}

function isLeft(
  { limittype, limitnum }: { limittype: number; limitnum: number },
  had = 0,
  count = 1,
): boolean {
  return count > 0 && (limittype === CollectType.Never || had + count <= limitnum);
}
