import { bagOf } from '@sandbox/Bag';
import { anyOf } from '@sandbox/chance';
import { eventState } from '@sandbox/events';
import { changed } from '@sandbox/growth';
import type { Body, Change, Player } from '@sandbox/module';
import { ownLook, person } from '@sandbox/people';
import { ItemIds } from '@/common/config/ItemIds';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';

/** Prizes for wheels and pools, the finest first. */
export const PRIZES = toPairList(
  '1012:1;1011:1;1207:1;1010:2;1007:3;1205:2;1004:5;79001:5000;1302:2;1002:8;1502:2;1601:3',
);

/** The first few prizes of a pool are drawn more rarely than the others. */
const [FINEST, RARE, COMMON] = [3, 2, 10];
const usualWeight = (place: number) => (place < FINEST ? RARE : COMMON);

export const RANK_REWARDS = { '1-1': '1012:2;1208:1', '2-3': '1011:2;1207:1', '4-10': '1010:3' };

export const written = ({ k, v }: ItemPair) => `${k}:${v}`;

/** For `drawn`: each prize as often as it weighs, which is what `poolsText` tells the player. */
export function weighed(prizes: readonly ItemPair[] = PRIZES, weightAt = usualWeight): ItemPair[] {
  return prizes.flatMap((prize, place) => Array.from({ length: weightAt(place) }, () => prize));
}

/** So many prizes by chance. */
export function drawn(count: number, pool: readonly ItemPair[] = PRIZES): ItemPair[] {
  return Array.from({ length: count }, () => anyOf(pool)!);
}

/** What some others have won. */
export function winners(prizes: readonly ItemPair[] = PRIZES.slice(0, 4)) {
  return prizes.map((ob, index) => ({ name: person(index + 3).n, ob }));
}

/**
 * What the player has won, for an event's records, where he finds it when he comes back. `rcos` end with the newest, `rds`
 * begin with it.
 */
export function ownWin(player: Player, id: number, ob: ItemPair | undefined, more: object = {}) {
  const win = { name: ownLook(player).n, ob, ...more };
  const { rcos, rds } = eventState<{ rcos?: object[]; rds?: object[] }>(player, id);
  rcos?.push(win);
  rds?.unshift(win);
  return win;
}

/** A table as the rows of a template. */
export function rowsText(table: Record<string, string>): string {
  return Object.entries(table)
    .map((row) => row.join(','))
    .join('|');
}

/** The finest prizes and the others, each with its weight: "1012:1,2;…|1010:2,10;…". */
export function poolsText(prizes: readonly ItemPair[] = PRIZES): string {
  const pool = (items: readonly ItemPair[], weight: number) =>
    items.map((item) => `${written(item)},${weight}`).join(';');
  return `${pool(prizes.slice(0, FINEST), RARE)}|${pool(prizes.slice(FINEST), COMMON)}`;
}

/** A new day that begins these keys of events anew, and tells of each event apart. */
export function renewing(news: Readonly<Record<number, Body>>): Change<unknown> {
  return (_state, player) => ({
    ACTIVITY_REFRESH_PUSH: Object.entries(news).map(([key, body]) => {
      const id = Number(key);
      return { id, ...changed(eventState<Body>(player, id), structuredClone(body)) };
    }),
  });
}

const counted = new WeakMap<Player, Map<number, number>>();

/** The immortal stones that a player has spent since the same event asked last. */
export function spentSince(player: Player, id: number): number {
  const seen = counted.get(player) ?? new Map<number, number>();
  counted.set(player, seen);
  const spent = bagOf(player).spent.get(ItemIds.gold) ?? 0;
  const more = spent - (seen.get(id) ?? 0);
  seen.set(id, spent);
  return more;
}
