import { cutOffNum } from '@/framework/helpers/numberText';

/** A mileage cut to one decimal, which always shows: "12.0". */
export function mileageText(mileage: number): string {
  return cutOffNum(mileage, 0.1).toFixed(1);
}
