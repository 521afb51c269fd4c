import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import { inviteLabel } from './sharing';

/** A place for a friend, whom the host draws over it, with the button that invites him. */
export class YqhlActFirendItem extends skinned(BasePart, 'YqhlActFirendItemSkin', { itemIndex: 0 }) {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.invateBtn.label = inviteLabel();
    this.tap(
      this.invateBtn,
      () => void platform.fireEvent(FireEventType.SHARE_SHARETOFRIEND, this.itemIndex),
    );
  }
}
