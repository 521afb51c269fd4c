/*
 * Fills two labels from numbered texts, giving each what the product model's getWineCanMake
 * returns for its wine type. The counts are read at every refresh and not kept here.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { WineType } from '../ProductConst';
import { production } from '../production';

const NORMAL = 25;
const SUPER = 26;

/** How many more wines of either type may be brewed. */
export class WineAllowance extends skinned(BasePart, 'WineAllowanceSkin') {
  refresh(): void {
    this.normalLb.textFlow = trRich(NORMAL, production().getWineCanMake(WineType.normal));
    this.superLb.textFlow = trRich(SUPER, production().getWineCanMake(WineType.super));
  }
}
