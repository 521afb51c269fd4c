/*
 * Describes the class step of a tool for the shared panel: the present class beside the next one,
 * the price, and the button that sends the request. SpiritPage asks for this description at each
 * refresh.
 */
import { namedPrice } from '@/common/growth/costText';
import type { Upgrade } from '@/common/growth/UpgradePanel';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { SHORT, SpiritPage } from './SpiritPage';
import type { SpiritVo } from './SpiritVo';

const TEXTS = {
  title: 7029,
  now: 7030,
  next: 7031,
  full: 7032,
  raise: 7034,
  cost: 7035,
  enough: 10000,
  short: 10001,
};

/** The class of a tool, which raises what its stars give. */
export class SpiritKView extends SpiritPage {
  /**
   * The next class shows its bonus only if its factor is above 0; otherwise its name stands alone,
   * as when no further class gives anything.
   */
  protected upgradeOf(tool: SpiritVo): Upgrade {
    const next = tool.k + 1;
    return {
      step: tool.classStep,
      heading: TEXTS.title,
      titles: [TEXTS.now, TEXTS.next],
      now: formatTextFlow('{0}\n{1}', tool.getKName(), tool.classBonus()),
      next: formatTextFlow(
        '{0}\n{1}',
        tool.getKName(next),
        tool.classFactor(next) > 0 ? tool.classBonus(next) : '',
      ),
      costText: (price) => {
        const { held, v } = price;
        // The held count alone changes its style: 3 held of 5 needed reads as short, 5 of 5 as
        // enough.
        const count = trRich(held >= v ? TEXTS.enough : TEXTS.short, held);
        return namedPrice(price, trRich(TEXTS.cost, count, v));
      },
      button: {
        label: TEXTS.raise,
        short: SHORT,
        run: () => this.applyFunc(ProtoType.STOOLS_CLASS_REQ, tool.tid),
      },
      top: { next: trRich(TEXTS.full), button: TEXTS.full },
    };
  }
}
