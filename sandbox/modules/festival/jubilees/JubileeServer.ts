/*
 * Answers what a jubilee adds to a holiday: a gift of thanks, purchases, missions and a draw for a
 * prize chosen beforehand. An instance merely wraps the HolidayServer of the message in hand, and
 * what has to last is kept in that server's progress. Methods that can refuse check first, then
 * change the progress and hand the reward to the holiday along with the changed fields. A draw
 * needs an earlier choice.
 */
import { anyOf } from '@sandbox/chance';
import { REFUSED } from '@sandbox/growth';
import type { Reply } from '@sandbox/module';
import type { HolidayServer, Progress } from '@sandbox/modules/festival/holidays/HolidayServer';
import { CollectType } from '@/framework/helpers/CollectType';
import { getXPairs, toPair, toPairList } from '@/framework/helpers/rewards';

/** The draws after which the chosen prize is certain. */
export const CERTAIN_IN = 40;

export const THANKS = [
  { days: '1,100', reward: '1002:5;1302:3' },
  { days: '101,365', reward: '1007:2;1205:2;1601:5' },
  { days: '366,1100', reward: '1010:1;1206:1;1007:5;1601:10' },
];

/** The prizes of a draw: three to choose from, lucky ones and others. */
export function prizeRows(coin: number) {
  const of = (type: number, weight: number, ...items: string[]) =>
    items.map((item) => ({ type, item, weight }));
  // A prize's id is its place here plus one, so the order matters. The lots number 6 + 36 + 280 =
  // 322.
  return [
    ...of(1, 2, '1011:1', '1207:1', '1404:1'),
    ...of(2, 12, '1010:1', '1206:1', '1305:1'),
    ...of(3, 70, `${coin}:10`, '1004:1', '1302:2', '1204:1'),
  ];
}

/** Something that can be had so many times. */
export interface Offer {
  /** What it brings, and what it costs in items. */
  reward: string;
  cost: string;
  limittype: number;
  limitnum: number;
}

export interface JubileeProgress extends Progress {
  c: number;
  d: number;
  lid: number;
  lg: Record<number, number>;
  ms: { id: number; p: number; f: number; g: number }[];
}

/** What the game server does in a jubilee beyond a holiday. */
export class JubileeServer {
  readonly progress: JubileeProgress;

  constructor(private readonly holiday: HolidayServer) {
    // The cast holds because sampleJubilee seeds c, d, lid and lg, and each jubilee its own ms.
    this.progress = holiday.progress as JubileeProgress;
  }

  thank(): Reply {
    const { progress } = this;
    if (progress.d) return REFUSED;
    progress.d = progress.c;
    // Rows must ascend by their first day: 268 days pass 1 and 101 but not 366, so the second row
    // is given.
    const row = THANKS.findLast(({ days }) => Number.parseInt(days, 10) <= progress.c);
    return this.holiday.give(toPairList(row?.reward), { d: progress.d });
  }

  buy(key: 'gifts' | 'stores' | 'lg', id: number, offer: Offer | undefined, count = 1): Reply {
    const had = this.progress[key];
    const total = (had[id] ?? 0) + count;
    // Written as a negation, the test of count refuses NaN too.
    if (!offer || !(count > 0) || (offer.limittype !== CollectType.Never && total > offer.limitnum))
      return REFUSED;
    if (offer.cost && !this.holiday.pay(offer.cost, count)) return REFUSED;
    had[id] = total;
    return this.holiday.give(getXPairs(toPairList(offer.reward), count), { [key]: had });
  }

  mission(id: number, reward: string | undefined): Reply {
    const record = this.progress.ms.find((task) => task.id === id);
    if (!record?.f || record.g) return REFUSED;
    record.g = 1;
    return this.holiday.give(toPairList(reward), { um: [{ id, g: 1 }] });
  }

  choose(id: number): Reply {
    this.progress.lid = id;
    return { body: { lid: id } };
  }

  /** Winning the chosen prize starts the count anew, and clears the choice. */
  draw(count: number, price: string, prizes: ReturnType<typeof prizeRows>): Reply {
    const { progress } = this;
    // Kept apart from the progress, since a win clears the choice there while later draws of the
    // same batch still aim at this prize.
    const { lid } = progress;
    if (!lid || !this.holiday.pay(price, count)) return REFUSED;
    const lots = prizes.flatMap(({ type, weight }, place) =>
      Array<number>(weight).fill(type === 1 ? lid : place + 1),
    );
    const dids = Array.from({ length: count }, () => {
      // From a count of 39 the next draw makes 40 and must win.
      const id = ++progress.times >= CERTAIN_IN ? lid : (anyOf(lots) ?? lid);
      if (id === lid) progress.times = progress.lid = 0;
      return id;
    });
    const won = dids.map((id) => toPair(prizes[id - 1]?.item));
    return this.holiday.give(won, { dids, times: progress.times, lid: progress.lid });
  }
}
