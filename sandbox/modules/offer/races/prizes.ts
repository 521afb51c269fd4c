import type { Look } from '@sandbox/art/look';
import { wishOf } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { giving } from '@sandbox/giving';
import { pairsText, REFUSED, SHORT } from '@sandbox/growth';
import type { Player } from '@sandbox/module';
import { toPairList } from '@/framework/helpers/rewards';

/** Rewards that rise in worth. */
export const prizes = [
  '79001:2000;1002:5',
  '79001:8000;1004:3;1601:2',
  '1205:2;1302:5;1007:1',
  '1007:3;1411:1;1605:1',
  '1010:2;1206:1;1504:2',
  '1011:1;1207:1;1110:2',
];

export const prize = (rank: number): string => prizes[rank % prizes.length]!;

/** What a target brings, by its place: past the last of the prizes ever more of that. */
function targetPrize(index: number): string {
  const times = index - prizes.length + 2;
  if (times < 2) return prize(index);
  return pairsText(Object.fromEntries(toPairList(prizes.at(-1)).map(({ k, v }) => [k, v])), times);
}

/** The ranges of places of a board with what they bring, the best first. */
export const placeRanges = ['1-1', '2-2', '3-3', '4-10', '11-50', '51-100'].map(
  (places, index) => [places, prize(prizes.length - 1 - index)] as const,
);

export const PLACE_PRIZES: Readonly<Record<string, string>> = Object.fromEntries(placeRanges);

/** The same as templates write it, with or without a field in the middle. */
export const placesText = (between = ','): string =>
  placeRanges.map((range) => range.join(between)).join('|');

/** Targets with rising rewards, as templates write them and as records bring them. */
export const tiersText = (targets: readonly number[]): string =>
  targets.map((target, index) => `${target},${targetPrize(index)}`).join('|');
export const tierList = (targets: readonly number[]) =>
  targets.map((t, index) => ({ t, rw: toPairList(targetPrize(index)) }));

/** Gives the reward of a target that is reached and not yet taken. `tell` words the list of those taken. */
export function claimTarget(
  player: Player,
  target: unknown,
  progress: { targets: readonly number[]; reached: number; taken: number[] },
  tell: (taken: number[]) => object,
) {
  const { targets, reached, taken } = progress;
  const index = targets.indexOf(Number(target));
  if (index < 0 || reached < Number(target) || taken.includes(Number(target))) return REFUSED;
  taken.push(Number(target));
  return giving(player, targetPrize(index), tell(taken));
}

/** Sells a row of a shop once, and counts that under its id. */
export function sell(
  player: Player,
  row: readonly [string, string, number] | undefined,
  id: string,
  bought: Record<string, number>,
  tell: () => object,
) {
  if (!row) return REFUSED;
  const [item, price, limit] = row;
  if ((bought[id] ?? 0) >= limit) return REFUSED;
  if (!bagOf(player).pay(toPairList(price))) return SHORT;
  bought[id] = (bought[id] ?? 0) + 1;
  return giving(player, item, tell());
}

/** The banner of a page in a hub. */
export const banner = (look: Look, text: string) => ({ ...wishOf(look), kind: 'banner', text }) as const;
