import { EntryId } from '@/common/activity/ActEnterConfig';
import { ItemIds } from '@/common/config/ItemIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toPairList } from '@/framework/helpers/rewards';
import type { ViewName } from '@/framework/ids/ViewConst';
import type { Look } from './art/look';
import { wishOf } from './art/look';
import type { ToneName } from './art/palette';
import type { PictureWish } from './art/pictures';
import { bagOf } from './Bag';
import { eventState } from './events';
import { changed, paying } from './growth';
import type { Answer, Body, GuardedVisit, Player, Reply, Row } from './module';
import { spentSince } from './modules/lottery/draws';
import { storeProduct } from './modules/player/recharge';

/** Rewards that grow finer, for tiers and packs. */
export const GIFTS = [
  '1004:3;79001:2000;1302:2',
  '1205:2;79001:8000;1601:2',
  '1007:3;1303:2;1502:2',
  '1010:2;1206:1;1504:2',
  '1011:1;1207:1;1613:1',
  '1012:1;1208:1;1110:1',
] as const;

export const gift = (place: number): string => GIFTS[place % GIFTS.length]!;
export const giftPairs = (place: number) => toPairList(gift(place));
export const gold = (v: number) => ({ k: ItemIds.gold, v });

/** The text of tiers with these targets, each with the gift of its place. */
export function tierText(
  targets: readonly number[],
  head: (target: number, place: number) => string = String,
): string {
  return targets.map((target, place) => `${head(target, place)},${gift(place)}`).join('|');
}

export const inHub = (enter: number = EntryId.WONDERFUL) => ({ entrance: { enter } });

export function visitPage(page: ViewName, id: number, hub: ViewName = 'WonderfulAct'): GuardedVisit<unknown> {
  return { open: [page, id], within: [hub, id] };
}

/** The sizes of banners: above a list, also in a popup; and without one in a popup, and on a page, which shows a part of it. */
const SIZES = { list: [672, 190], popupList: [624, 190], popup: [624, 320], page: [720, 760] } as const;

/** A banner; one whose look names only a tone leaves room for what the screen puts there. */
export function banner(look: Look | ToneName, text: string, place: keyof typeof SIZES = 'list'): PictureWish {
  const [width, height] = SIZES[place];
  const face = look.includes(' ')
    ? wishOf(look as Look)
    : { tone: look as ToneName, place: 'mountains' as const };
  return { kind: 'banner', ...face, text, size: [width, height] };
}

/** Rows of `sandbox_product`. */
export function products(
  sold: readonly (readonly [id: number, name: string, price: number])[],
): Record<string, Row> {
  return Object.fromEntries(sold.map(([id, name, price]) => [id, { id, name, price, money: price }]));
}

/**
 * Gives a reward unless it is refused; `take` changes the state and returns what the reply says of it, and under `ob` what
 * the player gets besides.
 */
export function granting(
  player: Player,
  reward: string | false | undefined,
  take: () => Body & { ob?: readonly ItemPair[] },
  cost: string | readonly ItemPair[] = [],
): Reply {
  return paying(player, Boolean(reward) && cost, () => {
    const { ob = [], ...news } = take();
    return { ...news, ob: [...toPairList(reward || ''), ...ob] };
  });
}

interface Tiers {
  targets: readonly number[];
  /** The keys of the request's target, and in the state of the progress and of the targets taken. */
  keys: readonly [target: string, reached: string, claimed: string];
  /** The client notes by itself what it has taken. */
  isSilent?: boolean;
}

/** Gives the gift of a tier that is reached and not yet taken. */
export function claimTier(
  id: number,
  { targets, keys: [asked, reached, claimed], isSilent }: Tiers,
): Answer<unknown> {
  return (request, _state, player) => {
    const state = eventState<Body>(player, id);
    const [target, taken] = [Number(request[asked]), state[claimed] as number[]];
    const isDue = targets.includes(target) && Number(state[reached]) >= target && !taken.includes(target);
    return granting(player, isDue && gift(targets.indexOf(target)), () => {
      taken.push(target);
      return isSilent ? {} : { [claimed]: taken };
    });
  };
}

/** The keys under which events count an amount, by their ids. */
type AmountKeys = Readonly<Record<number, string>>;

/** Counts a payment in the store under a key of each of these events, and tells of it. */
export function countPayment(productId: string, player: Player, keys: AmountKeys): Reply['pushes'] {
  return countAmount(Number(storeProduct(productId)?.recharge), player, keys);
}

/** Counts in the same way what the player has spent since this was asked last. */
export function countSpending(player: Player, keys: AmountKeys): Reply['pushes'] {
  return countAmount(spentSince(player, Number(Object.keys(keys)[0])), player, keys);
}

function countAmount(amount: number, player: Player, keys: AmountKeys): Reply['pushes'] {
  if (!amount) return undefined;
  const news = Object.entries(keys).map(([id, key]) => {
    const state = eventState<Record<string, number>>(player, Number(id));
    return { id: Number(id), ...changed(state, { [key]: (state[key] ?? 0) + amount }) };
  });
  return { ACTIVITY_REFRESH_PUSH: news };
}

/** Puts a pack that is paid for into the bag, and tells of it with the event's news. */
export function delivering(player: Player, id: number, reward: string, news: Body): Reply['pushes'] {
  const ob = toPairList(reward);
  return { ...bagOf(player).give(ob).news(), ACTIVITY_REFRESH_PUSH: { id, ...news, ob } };
}

/** Adds to the count under a key, and returns all counts. */
export function counted(counts: Record<string, number>, key: unknown, more = 1): Record<string, number> {
  counts[String(key)] = (counts[String(key)] ?? 0) + more;
  return counts;
}
