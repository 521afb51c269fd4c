import items from '@sandbox/modules/common/common-items';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { Body } from './module';

/** How far a player is with a quest. */
export interface Progress {
  id: number;
  /** How often it was done. */
  p: number;
  /** 1 when it is reached, and when its reward is taken. */
  f: number;
  g: number;
}

/** A quest that counts how often the player does something, by the request that does it. */
export interface Quest {
  count: number;
  by: MessageName;
}

/** Whether a request does what quests count by it: not every pull brings a fish, nor is all that is used a pill. */
const succeeds: Readonly<Record<string, (body: Body) => boolean>> = {
  FISHING_PULL_REQ: ({ suc }) => Number(suc) > 0,
  ITEM_BACKPACK_USE_REQ: ({ useId }) => isPill(Number(useId)),
};

/** Some pills raise attributes, others cultivation: their names tell them from scrolls, wine and stoves. */
function isPill(itemId: number): boolean {
  return String(items.tables?.item_base?.[itemId]?.name).endsWith('丹');
}

/** Requests that are about several things at once, each of which counts. */
const SEVERAL: readonly string[] = ['STORE_BUY_REQ', 'ITEM_BACKPACKSELL_REQ', 'ANNIVERSARY_DRAW_REQ'];

/** The pills of the realms are taken by requests of their own. */
const ALSO_TAKEN = new Set<string>([
  'CULTIVATION_TAKE_HERBS_REQ',
  'CULTIVATION_UPGRADE_ONE_REQ',
] satisfies MessageName[]);

export const newProgress = (id: number): Progress => ({ id, p: 0, f: 0, g: 0 });

/** Counts a request for the quests that it belongs to, and gives those that are further now. */
export function advance(
  quests: Readonly<Record<number, Quest>>,
  records: readonly Progress[],
  request: string,
  body: Body,
): Progress[] {
  if (succeeds[request]?.(body) === false) return [];
  const times = SEVERAL.includes(request) ? Number(body.num) || 1 : 1;
  const deed = ALSO_TAKEN.has(request) ? 'ITEM_BACKPACK_USE_REQ' : request;
  const moved = records.filter(({ id, f }) => !f && quests[id]?.by === deed);
  for (const record of moved) {
    const { count } = quests[record.id]!;
    record.p = Math.min(count, record.p + times);
    record.f = Number(record.p === count);
  }
  return moved;
}
