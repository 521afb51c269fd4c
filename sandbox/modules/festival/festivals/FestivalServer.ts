import { startsAhead } from '@sandbox/account/Accounts';
import { bagOf } from '@sandbox/Bag';
import { eventState } from '@sandbox/events';
import { changed, REFUSED, SHORT } from '@sandbox/growth';
import type { Body, Player, Reply } from '@sandbox/module';
import { CollectType } from '@/framework/helpers/CollectType';
import { getXPairs, type ItemPair, toPair, toPairList } from '@/framework/helpers/rewards';
import { lasting } from '../holidays/HolidayServer';
import { type FestivalTables, FREE, TIME_ONLINE } from './festivalTables';

/** The kinds of tasks that count logins, draws, and fights in the arena. */
const LOGIN = 1;
const DRAWS = 2;
export const FIGHTS = 3;

interface Task {
  id: number;
  /** Its group, its progress, and 1 when it is done and when its reward is taken. */
  t: number;
  p: number;
  f: number;
  g: number;
}

export interface Progress {
  times: number;
  total: number;
  recharge: number;
  consume: number;
  gifts: Record<number, number>;
  shops: Record<number, number>;
  targets: number[];
  rechargeTake: number[];
  consumeTake: number[];
  dm: Task[];
}

/** Which amount counts for each kind of tier, and where those that are taken stand. */
const TIERS = {
  targets: ['total', 'targets'],
  recharge: ['recharge', 'rechargeTake'],
  consume: ['consume', 'consumeTake'],
} as const;

/** What a player begins with: something to claim everywhere, but for who is new to the game. */
export function firstProgress({ tasks }: FestivalTables, player?: Player): Progress {
  const isNew = player && !startsAhead(player.account.name);
  const nothing = { gifts: {}, shops: {}, targets: [], rechargeTake: [], consumeTake: [] };
  if (isNew) return { times: 0, total: 0, recharge: 0, consume: 0, dm: tasksOfDay(tasks), ...nothing };
  // Today's fights are those that the arena and the tasks of the day count too.
  const dm = tasksOfDay(tasks, ({ group, mode, count }) =>
    group > 2 && mode !== FIGHTS ? Math.floor(count / 3) : 0,
  );
  return { times: 12, total: 12, recharge: 60, consume: 200, dm, ...nothing };
}

type TaskRow = FestivalTables['tasks'][number];

/** The tasks of a day for a player who has signed in, and how much of the others is done. */
function tasksOfDay(tasks: readonly TaskRow[], done: (task: TaskRow) => number = () => 0): Task[] {
  return tasks.map((task) => {
    const p = task.mode === LOGIN ? task.count : done(task);
    return { id: task.id, t: task.group, p, f: Number(p >= task.count), g: 0 };
  });
}

/** What the game server does for one player in a festival. */
export class FestivalServer {
  readonly #progress: Progress;

  constructor(
    private readonly id: number,
    private readonly tables: FestivalTables,
    private readonly player: Player,
  ) {
    this.#progress = eventState<Progress>(player, id);
  }

  draw(count: number): Reply {
    const progress = this.#progress;
    const { cap = Number.POSITIVE_INFINITY } = this.tables;
    if (!(count > 0) || progress.times + count > cap) return REFUSED;
    if (!this.tables.prices.some((price) => price && this.#pay(price, count))) return SHORT;
    const prizes = Array.from({ length: count }, () => this.#prize());
    progress.total += count;
    const { times, total } = progress;
    return this.#give(prizes, { times, total, um: this.#progressed(DRAWS, count) });
  }

  tier(kind: keyof typeof TIERS, value: number): Reply {
    const [amount, key] = TIERS[kind];
    const rewards: Readonly<Record<number, string>> = this.tables[kind];
    const taken = this.#progress[key];
    if (!rewards[value] || this.#progress[amount] < value || taken.includes(value)) return REFUSED;
    taken.push(value);
    return this.#give(toPairList(rewards[value]), { [key]: taken });
  }

  /** Takes all that is there to be taken. */
  claimAll(): void {
    for (const kind of ['targets', 'recharge', 'consume'] as const)
      for (const value of Object.keys(this.tables[kind])) this.tier(kind, Number(value));
    for (const { id } of this.#progress.dm) this.task(id);
  }

  task(id: number): Reply {
    const record = this.#progress.dm.find((task) => task.id === id);
    if (!record?.f || record.g) return REFUSED;
    record.g = 1;
    return this.#give(toPairList(this.tables.tasks.find((task) => task.id === id)?.reward), { um: [record] });
  }

  /** A pack for items, or one whose money has come. */
  pack(id: number, isPaid = false): Reply {
    const { gifts } = this.#progress;
    const pack = this.tables.packs.find((row) => row.id === id);
    if (!pack || !isLeft(pack, gifts, 1) || (!isPaid && pack.type !== 1)) return REFUSED;
    if (!isPaid && !this.#pay(pack.price, 1)) return SHORT;
    gifts[id] = (gifts[id] ?? 0) + 1;
    return this.#give(toPairList(pack.reward), { gifts });
  }

  shop(id: number, count: number): Reply {
    const { shops } = this.#progress;
    const goods = this.tables.shop.find((row) => row.id === id);
    if (!goods || !isLeft(goods, shops, count)) return REFUSED;
    if (!this.#pay(goods.price, count)) return SHORT;
    shops[id] = (shops[id] ?? 0) + count;
    return this.#give(getXPairs(toPairList(goods.item), count), { shops });
  }

  /** Counts what was recharged, and tells the new amount. */
  recharged(amount: number): number {
    this.#progress.recharge += amount;
    return this.#progress.recharge;
  }

  /** Counts something for the tasks of a kind. Tells of those that have changed, if there are any. */
  count(mode: number, more = 1): { id: number; um: Task[] } | undefined {
    const um = this.#progressed(mode, more);
    return um.length ? { id: this.id, um } : undefined;
  }

  /** Lets a second online pass, and tells of each whole minute. */
  second(): Body | undefined {
    const news = this.count(TIME_ONLINE);
    return news?.um.some(({ p, f }) => f || p % 60 === 0) ? news : undefined;
  }

  /** Begins the next day, and tells what can be had anew. */
  nextDay(): Body {
    const { packs, shop, tasks } = this.tables;
    const { gifts, shops } = this.#progress;
    const dailyOf = (rows: readonly { id: number; kind: number }[]) => (id: number) =>
      rows.find((row) => row.id === id)?.kind === CollectType.Day;
    const news = { gifts: lasting(gifts, dailyOf(packs)), shops: lasting(shops, dailyOf(shop)) };
    const { dm: um } = changed(this.#progress, { dm: tasksOfDay(tasks) });
    return { id: this.id, ...changed(this.#progress, news), um };
  }

  #pay(price: string, count: number): boolean {
    if (price === FREE) return true;
    return bagOf(this.player).pay(getXPairs(toPairList(price), count));
  }

  #give(ob: ItemPair[], news: Body): Reply {
    return { body: { ...news, ob }, pushes: bagOf(this.player).give(ob).news() };
  }

  #prize(): ItemPair {
    const progress = this.#progress;
    const { pool, certainIn } = this.tables;
    progress.times += 1;
    const isCertain = certainIn !== undefined && progress.times >= certainIn;
    const prizes = (isCertain ? pool.slice(0, 1) : pool).flatMap((group) => Object.entries<number>(group));
    let lot = Math.random() * prizes.reduce((sum, [, weight]) => sum + weight, 0);
    const won = prizes.find(([, weight]) => {
      lot -= weight;
      return lot < 0;
    });
    const [item = ''] = won ?? [];
    if (certainIn && item in pool[0]!) progress.times = 0;
    return toPair(item);
  }

  #progressed(kind: number, more: number): Task[] {
    return this.tables.tasks.flatMap(({ id, mode, count: need }) => {
      const record = this.#progress.dm.find((task) => task.id === id);
      if (mode !== kind || !record || record.f) return [];
      record.p = Math.min(need, record.p + more);
      record.f = Number(record.p >= need);
      return record;
    });
  }
}

function isLeft(
  { id, limit }: { id: number; limit: number },
  had: Record<number, number>,
  count: number,
): boolean {
  return count > 0 && (limit < 0 || (had[id] ?? 0) + count <= limit);
}
