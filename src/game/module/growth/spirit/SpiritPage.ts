/*
 * Gives the pages of stars, class and skill their common frame: refresh finds the chosen tool and
 * hands the panel what the page's upgradeOf returns. A page therefore only describes its step and
 * leaves the drawing to the panel. The shortage message and the cost line are shared from here
 * too.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { type CostText, heldCount } from '@/common/growth/costText';
import { GrowthPage } from '@/common/growth/GrowthPage';
import type { Upgrade } from '@/common/growth/UpgradePanel';
import { says } from '@/common/shortage';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import type { SpiritModel } from './SpiritModel';
import type { SpiritVo } from './SpiritVo';

const COSTS = 7019;
const HELD = 7020;

export const SHORT = says(6075);

/** A page that shows the next step of the chosen tool. */
export abstract class SpiritPage extends skinned(GrowthPage<SpiritModel>, 'SpiritPageSkin') {
  override refresh(): void {
    const tool = this.model.tool(this.chosen);
    // Without a matching tool the panel keeps what it showed last.
    if (tool) this.panel.show(this.upgradeOf(tool));
  }

  protected abstract upgradeOf(tool: SpiritVo): Upgrade;
}

/** What is used up, and how many are held. */
export const usedAndHeld: CostText = (price) =>
  joinRich([trRich(COSTS, ItemConfig.getItemName(price.k), price.v), trRich(HELD, heldCount(price))], '　');
