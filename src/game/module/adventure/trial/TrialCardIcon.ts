import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BaseCell } from '@/framework/view/BaseCell';

/** A stage in the row of its chapter; the record says whether it is cleared. */
export class TrialCardIcon extends skinned(BaseCell<boolean>, 'TrialCardIconSkin') {
  protected override dataChanged(): void {
    this.gouImg.visible = this.data;
    setGray(this.bgImg, !this.data);
  }
}
