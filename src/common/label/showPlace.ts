import type { Image } from '@/engine/ui/Image';
import type { Label } from '@/engine/ui/Label';

const MEDALS = 3;

/** Shows a place in a ranking: one of the first three as a small medal, others as a number. */
export function showPlace(medal: Image, number: Label, place: number): void {
  const hasMedal = place >= 1 && place <= MEDALS;
  medal.source = hasMedal ? `txzz_img_pm${place}_png` : '';
  number.text = hasMedal ? '' : place;
}
