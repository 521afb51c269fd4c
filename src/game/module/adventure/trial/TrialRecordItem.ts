import { joinRich, type Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { toHtmlStr } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { TrialRecord } from './TrialModel';

const HOLDER = 10770;
const ROUNDS = 10771;
const NO_HOLDER = 10777;
const NO_ROUNDS = 10778;
const NO_TIME = 10779;
const TIME_COLOUR = 0x2ba532;

export const TrialRecordType = { first: 1, best: 2 } as const;

/** The first clear of a stage, or its best. */
export class TrialRecordItem extends skinned(
  BaseCell<{ vo: TrialRecord | undefined; type: number }>,
  'TrialRecordItemSkin',
) {
  protected override dataChanged(): void {
    const { vo, type } = this.data;
    this.titleImg.source = type === TrialRecordType.first ? 'xtsl_img_ssjv_png' : 'xtsl_img_jsjv_png';
    this.nameLb.textFlow = vo ? trRich(HOLDER, vo.act.n) : trRich(NO_HOLDER);
    this.numLb.textFlow = vo ? trRich(ROUNDS, vo.round) : trRich(NO_ROUNDS);
    this.cdLb.textFlow = vo ? momentOf(vo) : trRich(NO_TIME);
  }
}

function momentOf({ time }: TrialRecord): Rich {
  const { year, month, date, hour, min, sec } = DateUtils.getDateDesc(time);
  const lines = [`${year}-${month}-${date}`, `${hour}:${min}:${sec}`];
  return joinRich(lines.map((line) => toHtmlStr(line, { color: TIME_COLOUR })));
}
