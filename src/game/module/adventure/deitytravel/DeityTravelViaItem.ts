import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { RewardChange } from './DeityTravelModel';

/** Milliseconds. */
const STAY = 5000;

/** Tells for a while how the idle reward has grown with the new stage. */
export class DeityTravelViaItem extends skinned(BasePart, 'DeityTravelViaItemSkin') {
  show(title: Rich, changes: readonly RewardChange[]): void {
    this.nameLb.textFlow = title;
    this.descList.items = changes;
    this.visible = true;
    this.beginScope();
    this.after(STAY, () => (this.visible = false));
  }
}
