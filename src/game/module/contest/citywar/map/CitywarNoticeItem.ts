/*
 * Fills the timetable with opening, final phase and end from the configured times, and lights
 * lamps and links up to the phase that is passed in.
 */
import { Component, skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { trRich } from '@/framework/tr';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarTime } from '../CitywarConst';

const OPENING = 11993;
const FINAL_PHASE = 11995;
const END = 11997;

function weekTime(key: string): [weekday: string, time: string] {
  const [weekday, time = ''] = CitywarConfig.getInitList(key);
  return [NumberToChinese(Number(weekday), true), time];
}

/** The timetable of the war, with a lamp for each phase that has begun. */
export class CitywarNoticeItem extends skinned(Component, 'CitywarNoticeItemSkin') {
  show(phase: number | undefined): void {
    // Gives 1 for start, 2 for jz and 3 for anything else. With 2, the first two lamps and the
    // link between them are lit.
    const lit = phase === CitywarTime.start ? 1 : phase === CitywarTime.jz ? 2 : 3;
    [this.lamp1, this.lamp2, this.lamp3].forEach((lamp, index) => {
      lamp.source = index < lit ? 'kfzk_img_smd2_png' : 'kfzk_img_smd_png';
    });
    [this.link2, this.link3].forEach((link, index) => {
      link.source = index + 1 < lit ? 'kfzk_img_smjdt2_png' : 'kfzk_img_smjdt_png';
    });
    const [weekday, end] = weekTime('endTime');
    // The final phase is reckoned back from the end time, so its line shares the weekday of the
    // end.
    const final = DateUtils.getTimeDifference(CitywarConfig.getInitValue('jizhanTime') ?? 0, end, true);
    this.openLb.textFlow = trRich(OPENING, weekTime('openTime').join(''));
    this.finalLb.textFlow = trRich(FINAL_PHASE, `${weekday}${final}-${end}`);
    this.endLb.textFlow = trRich(END, weekday + end);
  }
}
