import type { RankAward } from '@/framework/helpers/awards';
import type { ItemPair } from '@/framework/helpers/rewards';

/** What a place brings; nothing where no range holds it. */
export function awardOf(awards: readonly RankAward[], place: number): ItemPair[] | undefined {
  return awards.find(({ rank1, rank2 }) => rank1 <= place && place <= rank2)?.items;
}

/** The places of a range: "1", or "4-10". */
export function placesOf({ rank1, rank2 }: RankAward): string {
  return rank1 === rank2 ? String(rank1) : `${rank1}-${rank2}`;
}
