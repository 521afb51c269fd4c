/*
 * Draws one record of a stage: its holder, the rounds and the moment it was set. Each of the three
 * texts falls back to its own wording when there is no record, and stays empty while the answer is
 * awaited.
 */
import { joinRich, type Rich, rich } from '@/engine/text/Rich';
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

interface RecordData {
  vo: TrialRecord | undefined;
  /**
   * It matters only without `vo`: a record that is there is shown in either case.
   */
  type: number;
  /** The server hasn't said yet whether there is one. */
  isAwaited: boolean;
}

/** The first clear of a stage, or its best. */
export class TrialRecordItem extends skinned(BaseCell<RecordData>, 'TrialRecordItemSkin') {
  protected override dataChanged(): void {
    const { vo, type, isAwaited } = this.data;
    // An empty text while waiting keeps the cell from claiming that nobody holds the record before
    // that is known.
    const none = (textId: number) => (isAwaited ? rich('') : trRich(textId));
    // Any type other than `first` gets the title of the best record.
    this.titleImg.source = type === TrialRecordType.first ? 'xtsl_img_ssjv_png' : 'xtsl_img_jsjv_png';
    this.nameLb.textFlow = vo ? trRich(HOLDER, vo.act.n) : none(NO_HOLDER);
    this.numLb.textFlow = vo ? trRich(ROUNDS, vo.round) : none(NO_ROUNDS);
    this.cdLb.textFlow = vo ? momentOf(vo) : none(NO_TIME);
  }
}

function momentOf({ time }: TrialRecord): Rich {
  const { year, month, date, hour, min, sec } = DateUtils.getDateDesc(time);
  // The parts are joined as they come, so any padding with zeros has to be done by `getDateDesc`.
  const lines = [`${year}-${month}-${date}`, `${hour}:${min}:${sec}`];
  return joinRich(lines.map((line) => toHtmlStr(line, { color: TIME_COLOUR })));
}
