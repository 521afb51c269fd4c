/*
 * Shows an item's picture beside a ready-made text; the caller formats the amount.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import type { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';

const POWER = '99999_png';

/** One amount in the head bar. */
export class HeadSlot extends skinned(Component, 'HeadSlotSkin') {
  show(itemId: number, amount: Rich): void {
    // Power has its own fixed picture; other ids take theirs from the item config.
    this.resImg.source = itemId === ItemIds.Power ? POWER : ItemConfig.getItemIcon(itemId);
    this.resLb.textFlow = amount;
  }
}
