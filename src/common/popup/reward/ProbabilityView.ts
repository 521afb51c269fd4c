/*
 * Shows names and odds as two columns, each a single rich text, in the tips popup that it extends.
 * Both are built from the same rows in the same order, which is all that keeps a name beside its
 * odds.
 */
import { Rich, rich, type Words } from '@/engine/text/Rich';
import { trRich } from '@/framework/tr';
import { CommTipsView } from '../help/CommTipsView';

const PRIZE = 10517;
const ODDS = 10518;

export interface OddsTable {
  title: string;
  /**
   * `radio` is finished text such as "1%"; nothing is added up here.
   */
  dataList: readonly { name: string; radio: string }[];
  tip?: Words;
}

/** The odds of prizes by name. */
export class ProbabilityView extends CommTipsView {
  override open({ title, dataList, tip }: OddsTable): void {
    // Each entry passes through `rich` before the joining, so "狐<" stays text while the breaks
    // count as markup.
    const column = (key: 'name' | 'radio') => new Rich(dataList.map((row) => rich(row[key])).join('<br/>'));
    super.open({
      title,
      itemLb: trRich(PRIZE),
      perLb: trRich(ODDS),
      itemNameLb: column('name'),
      itemPerLb: column('radio'),
      descLb: tip,
    });
  }
}
