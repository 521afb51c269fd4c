/*
 * Draws one row of a board whose places may be empty. The labels are set on each change of data,
 * held place or not, so that a cell given another row keeps nothing of the former one.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import type { RankItem } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const NOBODY = 10395;

/** A place in the race for the card: who holds it, his realm and when he reached that. */
export class JdCardRankItem extends skinned(BaseCell<RankItem>, 'JdCardRankItemSkin') {
  protected override dataChanged(): void {
    const { rank, paiMing = 0 } = this.data;
    const act = rank?.act;
    // Without an r of its own the mark falls back on the row's paiMing, or on 0.
    this.placeMark.place = rank?.r ?? paiMing;
    this.headIcon.visible = act !== undefined;
    if (act) this.headIcon.update({ fvo: act });
    this.nameLb.textFlow = act ? act.n : trRich(NOBODY);
    this.realmLb.text = act ? CultivationConfig.getBoundaryName(act.l) : 0;
    this.timeLb.text = act ? timeText(Number(rank?.sbsj)) : 0;
  }
}

/** "3.7 09:05:03" */
function timeText(moment: number): string {
  // A missing time arrives as NaN; like 0 it gives an empty text.
  if (!moment) return '';
  const [_year, month, date, ...time] = DateUtils.getTimeStr(moment);
  return `${month}.${date} ${time.join(':')}`;
}
