/*
 * Fills a list cell with either a camp's round, titled by its number, or a match of the peak,
 * titled from the match itself. Both kinds put their matches into the same inner list.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { LegionDuelTeamType } from '../LegionDuelConst';
import type { LegionDuelCourseVo } from '../records';
import { peakTitle } from '../wordings';

const ROUND = 14311;
const TIME = 14314;

/** A round with its matches, or a match of the peak. */
export class LegionDuelCourseItem extends skinned(BaseCell<LegionDuelCourseVo>, 'LegionDuelCourseItemSkin') {
  protected override dataChanged(): void {
    const { type, r, t, ds } = this.data;
    const isOfCamp = type === LegionDuelTeamType.immortal || type === LegionDuelTeamType.demon;
    // An empty `ds` gives `peakTitle` an empty record rather than `undefined`.
    this.titleLb.textFlow = isOfCamp ? trRich(ROUND, NumberToChinese(r)) : peakTitle(ds[0] ?? {});
    this.timeLb.textFlow = trRich(TIME, ...DateUtils.getTimeStr(t));
    setList(this.list, ds);
  }
}
