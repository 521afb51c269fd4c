/*
 * Shows one supply that a sealed boss asks for, and hands it over at a tap. The cell changes
 * nothing itself: it sends the boss's event to the server, and the list is built anew from the
 * model.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { DragonadvConfig } from './DragonadvConfig';
import { hasRoomFor } from './hasRoomFor';

const COST = 1107;
const GAIN = 1108;

/** What a sealed boss asks for, by its event, and what it gives in return. */
export interface Supply {
  event: number;
  cost: ItemPair;
  reward: ItemPair;
}

/** A supply that waits. */
export class FYbclqItem extends skinned(BaseCell<Supply>, 'FYbclqItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, () => {
      // The reward is checked against the free room before the request goes out, so a supply isn't
      // given while there is no place for what it brings.
      if (!hasRoomFor([this.data.reward])) return;
      applyFunc(ProtoType.DADV_SUPPLY_REQ, this.data.event);
    });
  }

  protected override dataChanged(): void {
    const { event, cost, reward } = this.data;
    const monster = DragonadvConfig.getMonster(event);
    // A monster without a config row leaves picture and name blank, while cost and gain are still
    // shown.
    this.iconImg.source = monster?.image ?? '';
    this.nameLb.text = monster?.name;
    this.costLb.textFlow = trRich(COST, ItemConfig.getItemName(cost.k), cost.v);
    // The two texts take their values in different order: the cost wants name and then count, the
    // gain count and then name.
    this.gainLb.textFlow = trRich(GAIN, reward.v, ItemConfig.getItemName(reward.k));
  }
}
