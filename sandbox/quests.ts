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
const SEVERAL: readonly string[] = [
  'STORE_BUY_REQ',
  'ITEM_BACKPACKSELL_REQ',
  'PRODUCT_ALCPRO_REQ',
  'ANNIVERSARY_DRAW_REQ',
  'ITEM_BACKPACK_USE_REQ',
] satisfies MessageName[];

/** How many fish one has at once of a place that one needn't fish at any more. */
export const SWEPT_FISH = 3;

/** What is done by other requests too, and how often it then counts: the pills of the realms have their own. */
const alike: Readonly<Record<string, readonly [deed: MessageName, times: number]>> = {
  CULTIVATION_TAKE_HERBS_REQ: ['ITEM_BACKPACK_USE_REQ', 1],
  CULTIVATION_UPGRADE_ONE_REQ: ['ITEM_BACKPACK_USE_REQ', 1],
  EQUIP_SELL_REQ: ['ITEM_BACKPACKSELL_REQ', 1],
  EQUIP_SELLALL_REQ: ['ITEM_BACKPACKSELL_REQ', 1],
  FISHING_SWEAP_REQ: ['FISHING_PULL_REQ', SWEPT_FISH],
  EXORCISM_HARD_FIGHT_REQ: ['EXORCISM_FIGHT_REQ', 1],
  TOWER_START_GAME_REQ: ['TOWER_START_FIGHT_REQ', 1],
  METHOD_ARR_REQ: ['FIGHT_ARRAY_REARRANGE_REQ', 1],
} satisfies Partial<Record<MessageName, [MessageName, number]>>;

export const newProgress = (id: number): Progress => ({ id, p: 0, f: 0, g: 0 });

/** Counts a request for the quests that it belongs to, and gives those that are further now. */
export function advance(
  quests: Readonly<Record<number, Quest>>,
  records: readonly Progress[],
  request: string,
  body: Body,
): Progress[] {
  if (succeeds[request]?.(body) === false) return [];
  const several = SEVERAL.includes(request) ? Number(body.num ?? body.useNum) || 1 : 1;
  const [deed, times] = alike[request] ?? [request, several];
  const moved = records.filter(({ id, f }) => !f && quests[id]?.by === deed);
  for (const record of moved) {
    const { count } = quests[record.id]!;
    record.p = Math.min(count, record.p + times);
    record.f = Number(record.p === count);
  }
  return moved;
}
