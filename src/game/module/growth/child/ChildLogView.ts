/*
 * Turns the model's travel records into lines of text, oldest first, and frames them with a line
 * for the start and, once the child is home, one for the return.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { formatTextFlow } from '@/framework/helpers/format';
import { pairListToStr } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ChildConfig } from './ChildConfig';
import type { ChildModel } from './ChildModel';

const OUTCOME = 13976;

/** The last journey, from setting out to coming home. */
export class ChildLogView extends skinned(BaseView<ChildModel>, 'ChildLogSkin') {
  override open(): void {
    super.open();
    const { n, s, rs } = this.model;
    // The model keeps the newest first. Reversing makes a copy, so the sort leaves the model's
    // list alone, and events of the same second keep the order in which they came.
    const records = rs.toReversed().sort((a, b) => a.t - b.t);
    const line = (t: number, main: Rich) => ({ time: DateUtils.getFormatBySecond2(t * 1000, 5), main });
    const lines = records.map(({ id, t }) => {
      const { describe, placename, reward, result = '' } = ChildConfig.travel.get(id) ?? {};
      // Takes the part after the first "|", or the whole text if there is none: "a|b" gives "b".
      // An empty result adds no outcome.
      const outcome = result.split('|')[1] ?? result;
      const told = formatTextFlow(describe, n, placename, pairListToStr(reward));
      return line(t, new Rich(`${told}${outcome && trRich(OUTCOME, new Rich(outcome))}`));
    });
    const [first, last] = [records[0], records.at(-1)];
    // The start and the return have no records of their own, so they borrow the times of the first
    // and last events.
    if (first && last) {
      const place = ChildConfig.travel.get(first.id)?.placename;
      lines.unshift(line(first.t, formatTextFlow(ChildConfig.getInitValue('travelStart'), n, place)));
      if (!s) lines.push(line(last.t, formatTextFlow(ChildConfig.getInitValue('travelStop'), n)));
    }
    this.dateLb.text = last ? DateUtils.getFormatBySecond2(last.t * 1000, 2) : '';
    this.list.items = lines;
  }
}
