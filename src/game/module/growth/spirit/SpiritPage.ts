import { ItemConfig } from '@/common/config/ItemConfig';
import { GrowthPage } from '@/common/growth/GrowthPage';
import type { Step } from '@/common/growth/step';
import type { Shortage } from '@/common/growth/takeStep';
import type { Upgrade } from '@/common/growth/UpgradePanel';
import { skinned } from '@/engine/ui/Component';
import { inFigures } from '@/framework/helpers/numberText';
import { trRich } from '@/framework/tr';
import type { SpiritModel } from './SpiritModel';
import type { SpiritVo } from './SpiritVo';

const COSTS = 7019;
const HELD = 7020;

export const SHORT: Shortage = { toast: 6075, first: true };

/** A page that shows the next step of the chosen tool. */
export abstract class SpiritPage extends skinned(GrowthPage<SpiritModel>, 'SpiritPageSkin') {
  override refresh(): void {
    const tool = this.model.tool(this.chosen);
    if (tool) this.panel.show(this.upgradeOf(tool));
  }

  protected abstract upgradeOf(tool: SpiritVo): Upgrade;
}

/** A step that takes one kind of item: how many are held stands under it, how many it takes above the button. */
export function withOneCost(step: Step): Pick<Upgrade, 'step' | 'costText' | 'note'> {
  const [price] = step.cost;
  return {
    step,
    costText: ({ held }) => trRich(HELD, inFigures(held)),
    note: price && trRich(COSTS, ItemConfig.getItemName(price.k), price.v),
  };
}
