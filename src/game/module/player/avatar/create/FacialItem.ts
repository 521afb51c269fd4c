import type { FaceRow } from '@/common/config/AvatarConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** A part of a face to choose. */
export class FacialItem extends skinned(BaseCell<FaceRow>, 'FacialItemSkin') {
  protected override dataChanged(): void {
    this.iconImg.source = this.data.icon;
  }
}
