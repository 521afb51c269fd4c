import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/** The secret art in use for each type. */
export class GongMifaConfView extends skinned(BaseView, 'GongMifaConfSkin') {
  override refresh(): void {
    for (const slot of [this.comp1, this.comp2, this.comp3]) slot.update();
  }
}
