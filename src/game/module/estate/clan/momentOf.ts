import { DateUtils } from '@/framework/helpers/DateUtils';

/** A moment in local time, as the clan's logs write it: "2026.03.05" and "09:07:03". */
export function momentOf(milliseconds: number): { date: string; time: string } {
  const [date = '', time = ''] = DateUtils.getFormatBySecond2(milliseconds).split(' ');
  return { date: date.replaceAll('-', '.'), time };
}
