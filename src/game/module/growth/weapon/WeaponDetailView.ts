import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseView } from '@/framework/view/BaseView';
import { WeaponConfig } from './WeaponConfig';

/** The weapon of an item, for item cells anywhere in the game. */
export class WeaponDetailView extends skinned(BaseView, 'WeaponDetailViewSkin') {
  override open(item: Numeric | { k: Numeric }): void {
    super.open(item);
    const weapon = WeaponConfig.weaponOfItem(typeof item === 'object' ? item.k : item);
    this.commDlg.title = weapon?.name ?? '';
    this.card.show(weapon);
  }
}
