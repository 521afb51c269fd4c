import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { RewardChange } from './DeityTravelModel';

/** Tells how the idle reward has grown with the new stage. */
export class DeityTravelViaItem extends skinned(BasePart, 'DeityTravelViaItemSkin') {
  show(title: string, changes: readonly RewardChange[]): void {
    this.nameLb.text = title;
    this.descList.items = changes;
    this.visible = true;
  }
}
