import { twoDigits } from '@/framework/helpers/durationText';

/** A moment in local time, as the clan's logs write it: "2026.03.05" and "09:07:03". */
export function momentOf(milliseconds: number): { date: string; time: string } {
  const at = new Date(milliseconds);
  return {
    date: [at.getFullYear(), at.getMonth() + 1, at.getDate()].map((part) => twoDigits(part)).join('.'),
    time: [at.getHours(), at.getMinutes(), at.getSeconds()].map((part) => twoDigits(part)).join(':'),
  };
}
