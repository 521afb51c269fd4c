import { fields, list, number, parts, type Reader, rows, text } from '@/common/activity/readers';
import type { TaskRecord } from '@/common/activity/tasks';
import { tierRows } from '@/common/activity/tiers';
import { initAwards2 } from '@/framework/helpers/awards';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';

/** What the server says of the player in a festival. */
export const festivalState = {
  /** The draws that count against the cap, and those that count for the targets. */
  times: 0,
  total: 0,
  /** What was recharged and spent during it. */
  recharge: 0,
  consume: 0,
  /** How often each pack and each row of the shop was had, by id. */
  gifts: {} as Record<string, Numeric>,
  shops: {} as Record<string, Numeric>,
  /** The same by the ids of products, where packs for money are counted so. */
  products: {} as Record<string, Numeric>,
  /** A count that the draw of the divine pet shows. */
  esn: undefined as number | undefined,
  /** The targets and the two kinds of tiers whose rewards are taken. */
  targets: [] as Numeric[],
  rechargeTake: [] as Numeric[],
  consumeTake: [] as Numeric[],
};

/** A tier of what was recharged or spent; some name the jump to where that is done. */
export interface FestivalTier {
  value: number;
  items: ItemVo[];
  jump?: number;
}

const tiers: Reader<FestivalTier[]> = initAwards2;

/** A festival has no tables in the game configuration: all stand in its template. */
export const festivalTexts = {
  /** The tabs. */
  note: rows({ name: text, icon: text }, ';', ':'),
  /** The tasks. */
  more: rows({
    id: text,
    mode: number,
    target: text,
    count: number,
    point: text,
    connect: text,
    txt: number,
  }),
  /** The prizes of the draw with their weights, and its running totals. */
  cost: parts({ pool: text, targets: tierRows }),
  /** The packs. */
  reward: rows({
    id: number,
    name: text,
    type: number,
    reward: text,
    dedicate: text,
    limitType: number,
    limit: number,
  }),
  /** The shop. Its ids go back to the server as they are written. */
  rank: rows({ id: (id): Numeric => id, item: text, price: text, limitType: number, limit: number }),
  desc: parts({ recharge: tiers, consume: tiers }),
  /** The prices of a draw, the currencies of the shop and the cap of draws, each in its place. */
  param: list(text, ','),
  banner: fields({ gift: text, disciplin: text, shop: text }),
};

/**
 * Each record of a list or map takes the place of the one with its group and id. Those that come with the events after a
 * login are all that there are.
 */
export function takeTasks(own: { tasks: TaskRecord[] }, records: unknown, messageId: number): void {
  const fresh = typeof records === 'object' && records ? (Object.values(records) as TaskRecord[]) : [];
  if (messageId === ProtoType.ACTIVITY_LOADOPERATE_RES && fresh.length) own.tasks = [];
  const all = [...own.tasks, ...fresh];
  own.tasks = [...new Map(all.map((record) => [`${record.t}:${record.id}`, record])).values()];
}
