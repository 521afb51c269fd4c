import type { RankAward } from '@/framework/helpers/awards';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { Look } from '../figure/look';

/** What a place brings; nothing where no range holds it. */
export function awardOf(awards: readonly RankAward[], place: number): ItemPair[] | undefined {
  return awards.find(({ rank1, rank2 }) => rank1 <= place && place <= rank2)?.items;
}

/** The places of a range: "1", or "4-10". */
export function placesOf({ rank1, rank2 }: RankAward): string {
  return rank1 === rank2 ? String(rank1) : `${rank1}-${rank2}`;
}

/** The picture of the title that comes with one of the first three places, unless the player wears his own. */
export function placeTitle(act: Pick<Look, 'tw'> | undefined, place = 0): string {
  return !act?.tw && place >= 1 && place <= 3 ? `txzz_img_ch${place}_png` : '';
}
